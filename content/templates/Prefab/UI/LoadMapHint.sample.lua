open()
EventManager.getInstance():Send("TRIGGER_DOWNLOAD_SCENE", make "SubPackageLoadSaveParam")
