import { StoredRecord } from './storedRecord';

/** A device whose reads and writes end when the test says so. */
function slowDevice(text: string | null = null) {
  const device = { text, writes: [] as string[], release: () => {}, held: undefined as Promise<void> | undefined };
  return Object.assign(device, {
    hold: () => {
      device.held = new Promise((resolve) => {
        device.release = () => {
          device.held = undefined;
          resolve();
        };
      });
    },
    read: async () => {
      await device.held;
      return device.text;
    },
    write: async () => {},
    update: async (_name: string, make: (stored?: string | null) => string) => {
      const written = make(device.text);
      device.writes.push(written);
      await device.held;
      device.text = written;
    },
    remove: async () => {},
  });
}

test('what is set before the load has ended is laid over what was stored, and nothing is written earlier', async () => {
  const device = slowDevice('{"token":"t","old":1,"gone":1}');
  device.hold();
  const record = new StoredRecord(device, 'X');
  record.set('x', 3);
  record.set('gone', null);
  const saved = record.save();
  const loads = [record.load(), record.load()];
  await Promise.resolve();
  expect(device.writes).toEqual([]);
  device.release();
  await Promise.all([saved, ...loads]);
  expect(JSON.parse(device.text ?? '')).toEqual({ token: 't', old: 1, x: 3 });
});

test('changes made while a write runs go together into the next one', async () => {
  const device = slowDevice();
  const record = new StoredRecord(device, 'X');
  await record.load();
  device.hold();
  record.set('a', 1);
  const first = record.save();
  await new Promise(setImmediate);
  const later: Promise<boolean>[] = [];
  for (let count = 2; count <= 50; count++) {
    record.set('a', count);
    later.push(record.save());
  }
  await new Promise(setImmediate);
  expect(device.writes).toEqual(['{"a":1}']);
  device.release();
  await first;
  await Promise.all(later);
  expect(device.writes).toEqual(['{"a":1}', '{"a":50}']);
});

test('damaged texts start an empty record, and a value without JSON form stops no save', async () => {
  for (const text of ['{broken', 'null', '[1]', '3', '']) {
    const device = slowDevice(text);
    const record = new StoredRecord(device, 'X');
    const ring: Record<string, unknown> = {};
    ring.ring = ring;
    record.set('ring', ring);
    record.set('k"ey', 1);
    expect(await record.save()).toBe(true);
    expect(record.existed).toBe(false);
    expect(device.text).toBe('{"k\\"ey":1}');
  }
});

test('a failed write is told, and the next one carries the change', async () => {
  const device = slowDevice();
  const { update } = device;
  device.update = () => Promise.reject(new Error('full'));
  const record = new StoredRecord(device, 'X');
  record.set('a', 1);
  expect(await record.save()).toBe(false);
  device.update = update;
  record.set('b', 2);
  expect(await record.save()).toBe(true);
  expect(device.text).toBe('{"a":1,"b":2}');
});

test('a fixed value is stored as it was when it was set', async () => {
  const device = slowDevice('{"DOC":{"a":1}}');
  const record = new StoredRecord(device, 'X', ['DOC']);
  await record.load();
  // Drawing a script writes functions and results into the document in memory.
  record.values.DOC.a = () => {};
  record.set('DOC', record.values.DOC);
  await record.save();
  expect(device.text).toBe('{"DOC":{"a":1}}');
  record.set('DOC', { b: 2 });
  await record.save();
  expect(device.text).toBe('{"DOC":{"b":2}}');
  record.set('DOC', null);
  await record.save();
  expect(device.text).toBe('{}');
});

test('each of two windows writes its own changes only, also where the first try of a write fails', async () => {
  const device = slowDevice('{"token":"t","settled":1}');
  const { update } = device;
  const [one, other] = [new StoredRecord(device, 'X'), new StoredRecord(device, 'X')];
  await Promise.all([one.load(), other.load()]);
  one.set('ride', 7);
  await one.save();
  device.update = async (name, make) => {
    make(device.text);
    await update(name, make);
  };
  other.set('place', 'here');
  other.set('settled', null);
  await other.save();
  expect(JSON.parse(device.text!)).toEqual({ token: 't', ride: 7, place: 'here' });
  expect(other.values.ride).toBe(7);
  one.set('ride', null);
  await one.save();
  expect(JSON.parse(device.text!)).toEqual({ token: 't', place: 'here' });
  // What somebody has removed is still known here.
  device.text = null;
  await other.save();
  expect(JSON.parse(device.text!)).toEqual({ token: 't', ride: 7, place: 'here' });
});
