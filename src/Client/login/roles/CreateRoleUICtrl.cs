/*
 * Lets the player pick a job, shows its model and introduction, gets a name from the server and
 * sends the request to create the role. A choice goes from OnSelectBtnClick through Select to the
 * loading of the model, and onModelLoadComplete then calls Present, so tabs and pictures change
 * only once the model is there. m_roleIndex holds the choice and indexes the arrays, while job
 * numbers are one higher. Button, Enter key and countdown meet in onCreateBtnClick. Init must run
 * before Show, since it fills the arrays that the first selection reads.
 */
namespace Client;

/// <summary>
/// Role creation: six jobs to look at, four to choose from, and a name. Whoever does nothing gets a role by itself after half a minute.
/// </summary>
public sealed class CreateRoleUICtrl : UIControllerBase
{
    public const int MAX_ROLE_SIZE = 6;
    const int CreatableJobs = 4;
    /// <summary>
    /// An index, so this is job 4, the last one that can be created.
    /// </summary>
    const int FirstShown = 3;
    const int LongestName = 6;
    const int AutoCreateSeconds = 30;
    const int TIMEFORMAT_NOCHANGE = 3;
    const float LeftWay = -290, RightWay = 280;

    public static readonly uint[] defaultWeaponIds = [1140001, 1540001, 1340001, 1240001, 8250001, 8260001];
    static readonly uint[] defaultWingIds = [101, 3, 6, 2, 2, 2];

    readonly RoleVo[] roleVoList = new RoleVo[MAX_ROLE_SIZE];
    readonly SceneObject?[] tabMarks = new SceneObject?[MAX_ROLE_SIZE];
    readonly SceneObject?[] jobImageArr = new SceneObject?[MAX_ROLE_SIZE];
    readonly SceneObject?[] lightObjArr = new SceneObject?[MAX_ROLE_SIZE];
    readonly JobIntro intro = new();
    Transform? leftGroup, rightGroup;
    float leftGroupOriXPos, rightGroupOriXPos;
    SceneObject? createGroup, newJobDesc;
    Image? jobdesc;
    InputField? m_nameCtrl;
    UITimeDown? autoCreateTD;
    SelectRoleModelShow? selRoleModelShow;
    /// <summary>
    /// The last name that came from the server, as the field kept it. While the field still equals
    /// it, the player hasn't typed another and it may be replaced.
    /// </summary>
    string curRandomName = "";
    /// <summary>What stood in the field when a name was asked for.</summary>
    string nameBefore = "";
    /// <summary>A job was chosen whose model is still on its way.</summary>
    bool prepareModeling;
    /// <summary>
    /// Set by the first Present and not reset, so only the first job slides the groups aside.
    /// </summary>
    bool introduced;
    bool counting;
    /// <summary>The player has had a hand in the role: one that chance has put there is made by the button only, since it stays.</summary>
    bool chosen;

    /// <summary>0 to 5, or -1 before the first choice.</summary>
    public int m_roleIndex { get; private set; } = -1;

    public override void Init()
    {
        base.Init();
        leftGroup = Transform.Part("leftGroup")?.Transform;
        rightGroup = Transform.Part("rightGroup")?.Transform;
        // Slides are reckoned from these resting places, wherever the groups stand when a slide
        // starts.
        leftGroupOriXPos = leftGroup?.LocalPosition.X ?? 0;
        rightGroupOriXPos = rightGroup?.LocalPosition.X ?? 0;
        selRoleModelShow = SceneObject.Find("job0")?.GetComponent<SelectRoleModelShow>();
        selRoleModelShow?.setModelLoadFinishFun(onModelLoadComplete);
        for (int i = 0; i < MAX_ROLE_SIZE; i++) InitJob(i);
        createGroup = Transform.Part("rightGroup/createGroup");
        newJobDesc = Transform.Part("rightGroup/NewJobTips");
        jobdesc = Transform.Part<Image>("jobdesc/jobdec1");
        // Unrolls when the job is presented.
        if (jobdesc.Alive()) jobdesc.FillAmount = 0;
        m_nameCtrl = Transform.Part<InputField>("rightGroup/createGroup/NameImage/InputText");
        if (m_nameCtrl.Alive()) m_nameCtrl.Limit = LongestName;
        registerBtnClick("rightGroup/createGroup/NameImage/RandomName", _ => OnRandomName());
        registerBtnClick("rightGroup/createGroup/createRoleBtn", _ => onCreateBtnClick());
        registerBtnClick("leftReturn/runToBtn", _ => onCreateQuit());
        autoCreateTD = Transform.Part<UITimeDown>("autoCreateCD");
        CountDown();
    }

    /// <summary>
    /// Starts the thirty seconds, or starts them afresh, as each call sets the full time again.
    /// Without a timer, counting stays false and no role is made by itself.
    /// </summary>
    void CountDown()
    {
        if (!autoCreateTD.Alive()) return;
        counting = true;
        autoCreateTD.txtAfterExtralStr = Wording.Of("秒后自动创建角色");
        autoCreateTD.setNowTime(AutoCreateSeconds, TIMEFORMAT_NOCHANGE, "");
        autoCreateTD.SetTimeEndCallback(_ =>
        {
            // Comes before the attempt. If the name is then turned down, the timer doesn't start
            // again, because the restarts depend on counting.
            EndCountDown();
            onCreateBtnClick();
        });
    }

    void EndCountDown()
    {
        counting = false;
        autoCreateTD.OrNull()?.setFixedText("");
    }

    /// <summary>Whoever types a name isn't idle, nor is who looks at another job or reads a question.</summary>
    public override void OnFrame()
    {
        bool asked = UIManager.getInstance().isMessageBoxShowing();
        // While a message box is up this runs in each frame, so the full time begins when the box
        // closes. AnyKeyDown also covers keys that give no text.
        if (counting && (asked || m_nameCtrl is { Focused: true } && (Input.AnyKeyDown || Input.Text.Length > 0))) CountDown();
        chosen |= m_nameCtrl is { Focused: true } && Input.Text.Length > 0;
        // Enter needs a visible create group, which Select hides for jobs 5 and 6, and no open
        // message box, where the key may be meant for the box.
        if (chosen && LoginUi.EnterPressed && createGroup is { ActiveInScene: true } && !asked) onCreateBtnClick();
    }

    void InitJob(int index)
    {
        int job = index + 1;
        if (leftGroup?.Part("roleItem_" + job) is { } tab)
        {
            tabMarks[index] = tab.Part("sel");
            SetActive(tabMarks[index], false);
            if (tab.Part<Button>("rolebtn") is { } button)
            {
                // One tap can bring both the press and the click. The second finds the index
                // already chosen, and OnSelectBtnClick returns at once.
                button.OnClick.Add(() => Choose(index));
                // While the list slides, the tab has left the pointer before the button is up again.
                PointerDownEventListener.Get(button.Owner).onPinterDown += _ => Choose(index);
            }
            if (!AppConst.isPzGame()) tab.Active = true;
        }
        bool creatable = index < CreatableJobs;
        // Jobs 1 to 4 are dressed with a default weapon and wing. Jobs 5 and 6 get a body of their
        // own instead, with id 51 and 61 from job * 10 + 1.
        roleVoList[index] = new RoleVo
        {
            type = (ushort)job,
            sculpt = new t_MapUserSculpt
            {
                handId = creatable ? defaultWeaponIds[index] : 0,
                dwBattleFlagEffect = creatable ? defaultWingIds[index] : 0,
                bodyId = creatable ? 0 : (uint)(job * 10 + 1),
            },
        };
        jobImageArr[index] = Transform.Part("jobdesc/jobImage" + index);
        SetActive(jobImageArr[index], false);
        lightObjArr[index] = SceneObject.Find("LightForJob" + index, true);
    }

    protected override void onStart() =>
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.INIT_CREATEROLE);

    public override void onAddEventListen() => registNetListen(16, 20, OnGetName);

    /// <summary>
    /// The index goes back to -1 first, or a window shown again on the same job would return early
    /// from OnSelectBtnClick. That method is called directly, not through Choose, so that chosen
    /// stays false. The name is requested last because the request depends on the selected index.
    /// </summary>
    public override void Show(object? data)
    {
        base.Show(data);
        m_roleIndex = -1;
        chosen = false;
        OnSelectBtnClick(FirstShown);
        requestName();
    }

    public override void onClose()
    {
        base.onClose();
        // The delay of the introduction would otherwise still call back after the window has
        // closed.
        intro.Stop();
        autoCreateTD.OrNull()?.onClose();
        selRoleModelShow.OrNull()?.Destroy();
        AudioManager.instance.OrNull()?.stopTalkAudio();
    }

    void Choose(int index)
    {
        chosen = true;
        OnSelectBtnClick(index);
    }

    public void OnSelectBtnClick(int index)
    {
        if (index is < 0 or >= MAX_ROLE_SIZE || index == m_roleIndex) return;
        if (counting) CountDown();
        UIManager.getInstance().SetLoadingIconActive(true);
        // Must be set before Select: without a model display, Select calls onModelLoadComplete
        // directly, and that presents nothing while the flag is false.
        prepareModeling = true;
        Select(index);
    }

    void Select(int index)
    {
        // True only for the selection made by Show, which requests the name itself, so Select
        // doesn't ask a second time.
        bool first = m_roleIndex < 0;
        m_roleIndex = index;
        bool creatable = index < CreatableJobs;
        // A name that the player typed stays.
        if (creatable && !first && m_nameCtrl.OrNull()?.Value == curRandomName) requestName();
        SetActive(createGroup, creatable);
        SetActive(newJobDesc, !creatable);
        for (int i = 0; i < MAX_ROLE_SIZE; i++) SetActive(lightObjArr[i], i == index);
        if (selRoleModelShow.Alive()) selRoleModelShow.setSelectRoleVo(roleVoList[index], false, true, false);
        else onModelLoadComplete(null);
    }

    /// <summary>
    /// Presents the job chosen now, not the one that the proxy belongs to. A completion with no
    /// choice pending only takes the loading icon away.
    /// </summary>
    void onModelLoadComplete(AssetGameObjectProxy? proxy)
    {
        UIManager.getInstance().SetLoadingIconActive(false);
        if (!prepareModeling) return;
        prepareModeling = false;
        Present(m_roleIndex);
    }

    // Both groups make room for the first job that is presented. From then on the player is choosing, and they stay at hand.
    void Present(int index)
    {
        for (int i = 0; i < MAX_ROLE_SIZE; i++)
        {
            SetActive(tabMarks[i], i == index);
            SetActive(jobImageArr[i], i == index);
        }
        // The first time the left group goes 290 to the left of its home and the right group 280
        // to the right. Later a way of 0 brings them home.
        Slide(leftGroup, leftGroupOriXPos, introduced ? 0 : LeftWay);
        Slide(rightGroup, rightGroupOriXPos, introduced ? 0 : RightWay);
        UIResManager.getInstance().changeImgSprite(jobdesc, $"UITexture/CharSel/jobdec{index + 1}.png", false);
        // If another job is chosen before this callback has run, Play drops it. The groups still
        // come back, because the next Present slides them home.
        intro.Play(jobImageArr[index], jobdesc, introduced ? null : () =>
        {
            Slide(leftGroup, leftGroupOriXPos, 0, 1);
            Slide(rightGroup, rightGroupOriXPos, 0, 1);
        });
        introduced = true;
    }

    static void Slide(Transform? group, float home, float way, float seconds = 0.5f)
    {
        if (!group.Alive()) return;
        // An older slide still running would pull the same group to another place.
        Tweens.Kill(group);
        Tweens.LocalMoveX(group, home + way, seconds);
    }

    public void OnRandomName() => requestName();

    public void requestName()
    {
        nameBefore = m_nameCtrl.OrNull()?.Value ?? "";
        // The lowest bit of the index gives the value: 0 for indexes 0, 2 and 4, and 1 for 1, 3
        // and 5. A change of job can therefore need a new name.
        new stRoleGetName { sex = (byte)(m_roleIndex & 1) }.SendCmd();
    }

    /// <summary>
    /// Of two requests sent in a row, the first answer already replaces nameBefore in the field.
    /// The comparison with curRandomName lets the second one through as well.
    /// </summary>
    void OnGetName(BaseRespond respond)
    {
        // What was typed meanwhile stays.
        if (!m_nameCtrl.Alive() || m_nameCtrl.Value != nameBefore && m_nameCtrl.Value != curRandomName) return;
        m_nameCtrl.Value = ((rtRoleGetName)respond).roleName;
        // The field may have cut the name.
        curRandomName = m_nameCtrl.Value;
    }

    public void onCreateBtnClick()
    {
        UIManager ui = UIManager.getInstance();
        string name = m_nameCtrl.OrNull()?.Value ?? "";
        if (m_roleIndex < 0 || name.Length == 0)
        {
            ui.ShowHintMsg(m_roleIndex < 0 ? LoginTexts.ChooseJob : LoginTexts.EnterRoleName);
            return;
        }
        if (!UIMiscUtils.ShowsAsTyped(name))
        {
            ui.ShowHintMsg(UITexts.NameOfMarks);
            return;
        }
        intro.Stop();
        ushort job = (ushort)(m_roleIndex + 1);
        // When sending fails, the own player's data and the countdown are left as they are, so the
        // player can try again.
        if (!new stCreateRoleCmd { name = name, job = job }.SendCmd())
        {
            ui.ShowHintMsg(GameNetProxy.NoConnection);
            return;
        }
        // Filled in as soon as the command is sent, without waiting for the server's answer.
        MainPlayer own = GameMain.getInstance().m_SelfPlayer;
        own.setRoleLevel(1);
        own.setRoleJob(job);
        own.setRoleName(name);
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.REQUEST_CREATEROLE);
        GameNetProxy.getInstance().OnCreateNewPlayer();
        GameNetProxy.isCreateUserEnter = true;
        if (GameTime.Scale != 1) GameTime.Scale = 1;
        EndCountDown();
    }

    public void onCreateQuit()
    {
        Close();
        // A role list that is there leads back to the selection; without one the way goes to the
        // login.
        if (DataManager.getInstance().createUserList != null) GameMain.getInstance().enterSelectRole(true);
        else GameMain.getInstance().enterLoginFromSelOrCreateRole();
    }
}
