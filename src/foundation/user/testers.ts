/** Whether the logged-in rider is a tester. Only testers may stay on a test server or test script. */
import { fetchWithin } from '../../platform/fetchWithin';
import { SetAnalyticsUserProperty } from '../analytics';
import { app } from '../appFunctions';
import { SetInitializePoint } from '../points';
import { GetLocalStorageValue, SetLocalStorageValue } from '../stored/records';
import { ForceUpdateItemPresenterReference } from '../refresh';
import { IMAGE_HOST } from '../settings';
import { isExistKey, isRecord, isValidString, parseJson, type AnyRecord } from '../values';
import type { UserDataStore } from './store';

export const TestUserListFileName = 'testUserData_V2.json';

/** The login waits for the list. */
const TIME_LIMIT = 10_000;

/** Testers by mobile number. An error page or no answer in time counts as an empty list. */
async function downloadTesters(): Promise<AnyRecord> {
  const headers = {
    'content-type': 'application/json; charset=utf-8',
    'cache-control': 'no-cache',
    pragma: 'no-cache',
  };
  try {
    const address = `${IMAGE_HOST}/${TestUserListFileName}`;
    const list = await fetchWithin(TIME_LIMIT, address, { headers }, async (answer) =>
      answer.ok ? parseJson(await answer.text()) : undefined,
    );
    return isRecord(list) ? list : {};
  } catch {
    return {};
  }
}

export function ShowTester(): void {
  ForceUpdateItemPresenterReference({ itemKey: 'isTestServerUser' });
  ForceUpdateItemPresenterReference({ itemKey: 'RidingGuideButtons' });
}

/** Reads the list and never tells anything about the rider. `isCurrent` is asked once the answer is there. */
export async function CheckTester(store: UserDataStore, isCurrent: () => boolean): Promise<void> {
  const testers = await downloadTesters();
  if (!isCurrent()) return;
  const isTester = isValidString(store.mobile) && isExistKey(testers, store.mobile);
  void SetLocalStorageValue('isTestServerUser', isTester, false);
  ShowTester();
  SetInitializePoint({ key: 'isTestServerUser' });
  if (!isTester) {
    const scriptType = GetLocalStorageValue('SCRIPT_TYPE');
    // The command tells of no change, and an unset type counts as one: it would reload the app at every first login.
    const hasTestDocument = isValidString(scriptType) && scriptType !== 'live';
    if (hasTestDocument) app.ChangeScriptType({ type: 'live', reload: false });
    const changes = [
      hasTestDocument,
      app.ChangeServerType({ type: 'production', reload: false }),
      app.ChangeUseTestScript({ use: false, reload: false }),
    ];
    if (changes.includes(true)) app.ReloadApp();
  }
  void SetAnalyticsUserProperty({ is_test_server_user: isTester });
}
