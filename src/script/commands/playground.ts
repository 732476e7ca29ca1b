/*
 * Offers developers a simulated push message and timed downloads of script data, compressed or
 * plain. The compressed run measures download and unpacking as separate laps, prints the size and
 * stores the duration of the unpacking in the local cache, from which the list and the longest
 * value can be read. The plain run prints its times without storing them.
 */
import { gunzipSync } from 'fflate';
import { appThrough } from '../../foundation/appFunctions';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { SERVICE_ADDRESS } from '../../foundation/settings';
import { downloadCompressedScriptData } from '../engine/downloads';
import type { CommandTools } from './group';
import { StopWatch } from './stopWatch';

const TIMES = 'PLAYGROUND__OCHRE__TIMESTAMPS';
const LONGEST = 'PLAYGROUND__OCHRE__TIMESTAMPS__Longest';

// Developers read the results in the console.
const tell = (...values: unknown[]) => console.log(...values);

/** Trials of developers. Nothing in the app leads here. */
export const Playground__OCHRE__Functions = ({ ExcuteAppFunction }: CommandTools) => {
  const app = appThrough(ExcuteAppFunction);

  // Adds one duration to the stored list and keeps the maximum beside it. With `[100]` and a
  // longest of 100, a run of 250 stores 250 as longest and `[100, 250]` as list; the first run
  // sets the maximum in any case.
  const note = (duration: number) => {
    const times = GetLocalCacheValue<number[]>(TIMES) ?? [];
    const longest = GetLocalCacheValue<number>(LONGEST);
    if (times.length === 0 || (longest !== undefined && longest < duration)) SetLocalCacheValue(LONGEST, duration);
    // A new array is stored instead of pushing into the cached one; the redraw for this key
    // follows after both values are written.
    SetLocalCacheValue(TIMES, [...times, duration]);
    ForceUpdateItemPresenterReference({ itemKey: TIMES });
  };

  // Each step stands between two laps of the same name, one at its start and one at its end.
  // Errors are printed and not thrown on, which lets a series of runs continue after a failed one.
  const downloadCompressed = async () => {
    const watch = new StopWatch('DownloadCompressedScript');
    watch.start();
    try {
      watch.lap('download');
      const { data } = await downloadCompressedScriptData(`${SERVICE_ADDRESS}/script-data/test/compressed`);
      watch.lap('download');
      watch.lap('decompress');
      // Unpacking is synchronous, so the lap around it holds no waiting for other work, though it
      // does include the printing.
      tell('Bytes:', gunzipSync(data).length);
      watch.lap('decompress');
    } catch (error) {
      tell(error instanceof Error ? error.message : error);
    }
    note(watch.diff('decompress').diffEntireLaps.duration);
    watch.finish();
  };

  return {
    /** A push message as the service would send it, one second after the press. */
    PLAYGROUND__OCHRE__SendPushMessage: () => {
      // The random part, 0 to 9999, makes it likely that repeated presses carry different message
      // ids.
      const message = {
        messageId: `0:1700000000000000%${Math.floor(Math.random() * 10000)}`,
        from: 'playground',
        notification: { title: 'Push', body: 'A message of the playground' },
        data: { action: 'NONE', actionType: 'WithoutMessage', menuKey: 'MyPage_PaymentMethodsManagement' },
      };
      setTimeout(() => app.HandlePushMessage(message), 1000);
    },

    PLAYGROUND__OCHRE__DownloadCompressedScript: downloadCompressed,

    // Has no catch of its own: a failed download rejects the command's promise.
    PLAYGROUND__OCHRE__DownloadOriginScript: async () => {
      const watch = new StopWatch('DownloadOriginScript');
      watch.start();
      watch.lap('download');
      const { data } = await downloadCompressedScriptData(`${SERVICE_ADDRESS}/script-data/test/origin`);
      watch.lap('download');
      const whole = watch.finish().diffEntireLaps.duration;
      tell('Bytes:', data.length, 'whole:', whole, 'download:', watch.diff('download').diffEntireLaps.duration);
    },

    PLAYGROUND__OCHRE__DownloadAndDecompressTest: async () => {
      // The runs go one after another, since each is awaited; parallel downloads would distort
      // each other's times. Every run goes through `note`, and the stored list printed at the end
      // also holds durations from earlier sessions of the test.
      for (let count = 1; count <= 100; count += 1) {
        tell(`[PLAYGROUND__OCHRE__DownloadAndDecompressTest] ${count} tries`);
        await downloadCompressed();
      }
      tell(GetLocalCacheValue(TIMES));
    },
  };
};
