import { storage } from '.';

const mockDisk = new Map<string, string>();
/** Steps until the app is killed. */
let mockStepsLeft = Infinity;

const mockLeaveOut = jest.fn((_folder: string) => {
  throw new Error('the disk is full');
});
jest.mock('expo-modules-core', () => ({
  ...jest.requireActual('expo-modules-core'),
  requireOptionalNativeModule: () => ({ leaveOutOfBackups: (folder: string) => mockLeaveOut(folder) }),
}));

jest.mock('expo-file-system', () => {
  const step = () => {
    if (mockStepsLeft-- <= 0) throw new Error('killed');
  };
  class Directory {
    uri = 'file:///documents/texts';
    create() {}
  }
  class File {
    name: string;
    constructor(_folder: Directory, fileName: string) {
      this.name = fileName;
    }
    get exists() {
      return mockDisk.has(this.name);
    }
    text = async () => mockDisk.get(this.name);
    create() {
      step();
      mockDisk.set(this.name, '');
    }
    write(text: string) {
      step();
      mockDisk.set(this.name, text);
    }
    // As on iOS: what lies at the target is deleted first.
    moveSync(target: File) {
      step();
      mockDisk.delete(target.name);
      step();
      mockDisk.set(target.name, mockDisk.get(this.name) ?? '');
      mockDisk.delete(this.name);
      this.name = target.name;
    }
    delete() {
      mockDisk.delete(this.name);
    }
  }
  return { Directory, File, Paths: { document: 'documents' } };
});

test('an app that is killed while it writes finds the old text or the new one, never a part', async () => {
  for (let steps = 0; steps <= 6; steps++) {
    mockStepsLeft = Infinity;
    await storage.write('item', 'old');
    mockStepsLeft = steps;
    await storage.write('item', 'new').catch(() => {});
    mockStepsLeft = Infinity;
    expect(['old', 'new']).toContain(await storage.read('item'));
  }
  expect(await storage.read('item')).toBe('new');
  await storage.remove('item');
  expect(await storage.read('item')).toBeNull();
  // Whether or not the phone does it, once is enough.
  expect(mockLeaveOut.mock.calls).toEqual([['file:///documents/texts']]);
});
