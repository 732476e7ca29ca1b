/** Developer tools that publish script data. No screen of the app uses them. */
import { gzipSync, strToU8 } from 'fflate';
import { ConsoleLog } from '../foundation/timing';
import { S3_WRITE_END_POINT } from '../foundation/uploadEndPoint';
import { TestUserListFileName } from '../foundation/user/testers';
import { isRecord, type AnyRecord } from '../foundation/values';
import { DOCUMENT_INFOS, SCRIPT_DATA_INFO_FILENAME } from '../script-data/documentInfos';
import { builtInDocument } from '../script-data/documents';
import { LOCAL_TEST_USER_DATA } from './testers';
import { __COMPRESSED_FILE_EXTENSION__, DownloadStaticData } from '../script/engine/downloads';

async function upload(fileName: string, content: unknown): Promise<void> {
  const address = S3_WRITE_END_POINT();
  if (!address) return;
  try {
    const headers = { 'content-type': 'application/json; charset=utf-8' };
    const answer = await fetch(address, { method: 'POST', headers, body: JSON.stringify({ content, fileName }) });
    ConsoleLog(`Uploaded ${fileName}: ${answer.status}`);
  } catch (error) {
    ConsoleLog(`Upload of ${fileName} failed`, error);
  }
}

export const UploadStaticData = (fileName: string, data: unknown): Promise<void> =>
  upload(fileName, JSON.stringify(data));

export const UploadStaticDataWithCompression = (
  fileName: string,
  data: unknown,
  keepsFileName = false,
): Promise<void> =>
  upload(
    keepsFileName ? fileName : fileName + __COMPRESSED_FILE_EXTENSION__,
    Array.from(gzipSync(strToU8(JSON.stringify(data)))),
  );

/** Publishes built-in documents and then the index that points at them. */
export async function UploadServerData(types: (keyof typeof DOCUMENT_INFOS)[] = ['live']): Promise<void> {
  for (const type of types) await UploadStaticData(DOCUMENT_INFOS[type].file_name, builtInDocument(type));
  await UploadStaticData(SCRIPT_DATA_INFO_FILENAME, DOCUMENT_INFOS);
}

/** The stored testers brought in line with the table; absent when nothing would change. */
function reconciled(stored: AnyRecord, table: AnyRecord): AnyRecord | undefined {
  const next = Object.fromEntries(
    Object.entries(table).map(([phone, tester]) => [
      phone,
      phone in stored ? { ...stored[phone], description: tester.description } : tester,
    ]),
  );
  return JSON.stringify(next) === JSON.stringify(stored) ? undefined : next;
}

/**
 * Adds testers to the stored list, or without a list brings it in line with the built-in table. An empty table says nothing
 * about who is a tester, so it removes nobody.
 */
export async function UploadTestUserList(list?: AnyRecord): Promise<void> {
  if (!list && Object.keys(LOCAL_TEST_USER_DATA).length === 0) return;
  const stored = await DownloadStaticData(TestUserListFileName, { decompress: false });
  // Without the stored list a merge would throw everybody else out.
  if (!isRecord(stored)) return;
  const next = list ? { ...stored, ...list } : reconciled(stored, LOCAL_TEST_USER_DATA);
  if (next) await UploadStaticData(TestUserListFileName, next);
}
