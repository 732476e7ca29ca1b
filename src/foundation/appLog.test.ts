import { SetAnalyticsActionEvent, SetAnalyticsHeaderValues, SetAnalyticsViewEvent } from './analytics';
import { SetAppFunction } from './appFunctions';
import { AddAppLog, AddLog, GetAppLog, ResetLog, SaveLog, UploadUserLog } from './appLog';
import { InitialLoadLocalStorage, SetLocalCacheValue } from './stored/records';
import { SetScriptDocument } from './scriptDocument';

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outer variables only if
 * their names begin with `mock`.
 */
const mockDocuments: [string, Record<string, unknown>][] = [];
const mockEvents: unknown[] = [];
let mockFails = false;

jest.mock('../platform/documents', () => ({
  documents: {
    set: async (path: string[], document: Record<string, unknown>) => {
      if (mockFails) throw new Error('offline');
      mockDocuments.push([path.join('/'), document]);
    },
  },
}));
jest.mock('../platform/analytics', () => ({
  analytics: {
    view: async (name: string) => void mockEvents.push(name),
    event: async (name: string, params: object) => void mockEvents.push([name, params]),
    setUserProperties: async () => {},
  },
}));
const mockWrite = jest.fn(async (_name: string, _text: string) => {});
// `make` is called at once, so `mockWrite` records the finished text.
jest.mock('../platform/storage', () => ({
  storage: { read: async () => null, update: (name: string, make: () => string) => mockWrite(name, make()) },
}));

test('the log keeps its last 100 entries and goes up only when it helps', async () => {
  const toast = jest.fn();
  SetAppFunction('ShowToast', toast);
  await InitialLoadLocalStorage();
  // The log is still empty, so this uploads nothing.
  await UploadUserLog({ functionName: 'X' });
  // Adds 101 entries, so Step 0 drops out.
  for (let count = 0; count <= 100; count++) AddAppLog(`Step ${count}`);
  expect([GetAppLog().length, GetAppLog()[0].title, GetAppLog()[99].title]).toEqual([
    100,
    '[@C=green@W=bold~[App Function]] [@W=bold~Step 100]',
    '[@C=green@W=bold~[App Function]] [@W=bold~Step 1]',
  ]);
  AddLog({ title: 'Markers', message: 'x'.repeat(1_000_000) });
  expect(GetAppLog()[0].message?.length).toBeLessThan(30_000);
  // The code E-0001 stops this upload before it writes; the next one fails at its first write and
  // returns before the toast.
  await UploadUserLog({ functionName: 'X', response: { developerMessage: { code: 'E-0001' } } });
  mockFails = true;
  await UploadUserLog();
  mockFails = false;
  expect([mockDocuments, toast.mock.calls]).toEqual([[], []]);

  const response = { developerMessage: { code: 'U-0006' } };
  await UploadUserLog({ functionName: 'X', response });
  // One upload writes twice: first the rider's document, then the entry below it, whose key is the
  // same date text.
  const [[rider, facts], [entry, log]] = mockDocuments;
  expect([rider, entry]).toEqual(['UserDevLogs/00000000', `UserDevLogs/00000000/UserLog/${String(facts.lastLogDate)}`]);
  expect(log).toMatchObject({ functionName: 'X', response: JSON.stringify(response), createdAt: facts.updatedAt });
  expect(toast).not.toHaveBeenCalled();
  await UploadUserLog();
  expect(toast).toHaveBeenCalledTimes(1);
  ResetLog();
  expect(GetAppLog()).toEqual([]);
});

test('the log is stored every ten seconds, when the rider leaves, and when it is emptied', async () => {
  // Lets writes left over from the first test finish before the calls are cleared.
  await new Promise(setImmediate);
  mockWrite.mockClear();
  const clock = jest.spyOn(Date, 'now');
  const start = Date.now();
  clock.mockReturnValue(start);
  // Sets the saving time to `start` and writes an empty list, hence the first undefined. Seconds
  // 10 and 20 each complete ten seconds, 25 comes from the explicit save, and the reset gives the
  // last undefined.
  SaveLog();
  for (let second = 1; second <= 25; second++) {
    clock.mockReturnValue(start + second * 1000);
    AddLog({ title: String(second) });
    await new Promise(setImmediate);
  }
  SaveLog();
  await new Promise(setImmediate);
  ResetLog();
  await new Promise(setImmediate);
  const newest = mockWrite.mock.calls.map(([, text]) => JSON.parse(text).logDataArray?.[0]?.title);
  expect(newest).toEqual([undefined, '10', '20', '25', undefined]);
  clock.mockRestore();
});

test('events carry the header values, and the first after a push message says so', async () => {
  SetScriptDocument({ ANALYTICS_KEYS: { Views: { MainView: true, OptionSelector: 'POPUP' } } });
  // Unforced, MainView is listed as true and keeps its name, OptionSelector takes the listed text
  // POPUP, and Other is skipped.
  for (const viewName of ['MainView', 'OptionSelector', 'Other'])
    await SetAnalyticsViewEvent({ viewName, force: false });
  await SetAnalyticsViewEvent({ viewName: 'Other' });
  // `splice(0)` also empties the list for the action events below.
  expect(mockEvents.splice(0)).toEqual(['MainView_VIEW', 'POPUP_VIEW', 'Other_VIEW']);

  SetAnalyticsHeaderValues(() => ({ locale: 'EN', country: 'US' }));
  SetLocalCacheValue('fromPush', true);
  // The event's own locale X wins over the header's EN. This call also uses up the `fromPush`
  // mark, so the next has no prefix.
  await SetAnalyticsActionEvent({ eventName: 'MenuView^Show', params: { locale: 'X' } });
  await SetAnalyticsActionEvent({ eventName: 'MenuView^Show' });
  expect(mockEvents).toEqual([
    ['PUSH_MenuView_Show_EVENT', { locale: 'X', country: 'US' }],
    ['MenuView_Show_EVENT', { locale: 'EN', country: 'US' }],
  ]);
});
