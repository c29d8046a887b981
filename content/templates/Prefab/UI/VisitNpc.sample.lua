-- Mara speaks, the player answers, and the last line brings something.
own { name = "Tester", level = 3 }
open(make("stVisitNpcUserCmd", {
    npcBaseId = 1001, step = "done.1.1",
    szScript = [[this:AddTalk("<de>You there, with the strong arms! Somebody has been at my flour again, and it was not the cat.</de><object id='1001,5' /><object id='1003,1' />")
this:AddChoseButton("I will ask him",1)]],
}))
