/*
 * Picks the buttons that MessageBox.Show places; EN_NONE leaves both hidden.
 */
namespace Client;

public enum MessageBoxType
{
    EN_NONE,
    EN_OK,
    EN_OK_AND_CANCEL,
}
