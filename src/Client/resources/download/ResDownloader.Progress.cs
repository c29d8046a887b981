/*
 * Keeps two tallies, one for the files that the game waits for and one for all files. Progress
 * callbacks overwrite the bytes in flight per file, a good answer moves them into the totals, and
 * a failed write takes them out again through count. The loading screen shows the first tally,
 * while the data manager receives the second.
 */
namespace Client;

// What the loading screen and the download window show.
public sealed partial class ResDownloader
{
    /// <summary>
    /// Starts the awaited tally anew from what is queued or on its way at this moment; without a
    /// downloader the old numbers stay.
    /// </summary>
    public void updatePriorityPrinterInfo()
    {
        if (parallel_downloader is not { } downloader) return;
        downloader.getPriorityStaticsInfo(out var size, out var files);
        Begin(priorityQueuePrinter, size, files);
    }

    static void Begin(DownloadProgressPrinter printer, ulong size, int files)
    {
        printer.totalNeedDownloadSize = size;
        printer.totalNeedDownloadFileCount = files;
        printer.curTotalDownloadedSize = 0;
        printer.curTotalDownloadedFileCount = 0;
        printer.curDownloadedList.Clear();
    }

    void onOneResDownloadProgress(float progress, string curfilename, bool isPriority)
    {
        // Progress is a share of the listed size, so 0.5 of 4000 bytes stores 2000, replacing the
        // file's earlier value instead of adding to it.
        var size = (ulong)(DownloadManager.getInstance().getServerFileSize(curfilename) * progress);
        if (isPriority) priorityQueuePrinter.setCurDownloadSize(curfilename, size);
        dpPrinter.setCurDownloadSize(curfilename, size);
        TellStore();
    }

    void onOneResDownloadFinished(MyKernaWebRequest www, string filename, bool isPriority)
    {
        priorityQueuePrinter.clearCurDownload(filename);
        dpPrinter.clearCurDownload(filename);
        // The bytes in flight are gone by now in either case, but a faulty answer isn't counted as
        // downloaded, since onBeginWriteCallBack queues that file again.
        if (DownloadManager.getInstance().FaultOf(www.www!, filename) != null) return;
        count((ulong)www.getDownloadedSize(), isPriority, 1);
        updateProgressUI(true, isPriority);
    }

    void count(ulong size, bool isPriority, int files)
    {
        if (isPriority) Add(priorityQueuePrinter);
        Add(dpPrinter);

        void Add(DownloadProgressPrinter printer)
        {
            printer.curTotalDownloadedFileCount += files;
            // For a failed write, files is -1 and the unsigned negation wraps round, so adding it
            // subtracts: a total of 500 and a size of 200 leave 300.
            printer.curTotalDownloadedSize += files < 0 ? 0 - size : size;
        }
    }

    void updateProgressUI(bool downProgressTip, bool isPriorityRes)
    {
        if (isPriorityRes)
        {
            var screen = GameLogingUIMgr.getInstance();
            var p = priorityQueuePrinter;
            // The percentage goes by files and not by bytes: 3 of 8 gives 37. The check for zero
            // keeps the division valid, and the tip below is set even when no progress is shown.
            if (screen.isLoadingShowing() && p.totalNeedDownloadFileCount > 0)
            {
                // At 100 the screen hides itself; that is for whoever shows it.
                var percent = Math.Min((int)((float)p.curTotalDownloadedFileCount / p.totalNeedDownloadFileCount * 100), 99);
                screen.showProgress(percent, false, p.curTotalDownloadedFileCount, p.totalNeedDownloadFileCount,
                    (long)(p.curTotalDownloadedSize + p.getCurDownloadSize()), (long)p.totalNeedDownloadSize);
            }
            screen.setTipText(downProgressTip ? ResourceTexts.FetchingPlace : ResourceTexts.PreparingPlace);
        }
        TellStore();
    }

    // With what is on its way: one large file would otherwise look like a download that stands still.
    void TellStore()
    {
        var data = DataManager.getInstance();
        data.downloadedSize = (long)(dpPrinter.curTotalDownloadedSize + dpPrinter.getCurDownloadSize());
        data.downloadedCount = (uint)dpPrinter.curTotalDownloadedFileCount;
    }
}
