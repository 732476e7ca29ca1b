import { withMetadataOf } from './metadata';

const segment = (marker: number, data: number[]) => [0xff, marker, 0, data.length + 2, ...data];
const jpeg = (...segments: number[][]) =>
  Uint8Array.from([0xff, 0xd8, ...segments.flat(), 0xff, 0xda, 0, 2, 9, 9, 0xff, 0xd9]);

/** One entry: the orientation, in the byte order of Motorola. */
const exif = (orientation: number) =>
  segment(
    0xe1,
    [
      [0x45, 0x78, 0x69, 0x66, 0, 0],
      [0x4d, 0x4d, 0, 42, 0, 0, 0, 8],
      [0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0],
    ].flat(),
  );
const jfif = segment(0xe0, [0x4a, 0x46, 0x49, 0x46, 0]);

test('the camera data moves into the edited picture, which stands upright already', () => {
  const edited = jpeg(jfif);
  expect(withMetadataOf(jpeg(exif(6)), edited)).toEqual(jpeg(exif(1), jfif));
  expect(withMetadataOf(jpeg(exif(6)), jpeg(exif(3), jfif))).toEqual(jpeg(exif(1), jfif));
});

test.each([
  ['no data', jpeg(jfif)],
  ['another kind of file', Uint8Array.from([0x89, 0x50, 0x4e, 0x47])],
  ['a file that breaks off', jpeg(exif(6)).slice(0, 20)],
  ['damaged data', jpeg(segment(0xe1, [0x45, 0x78, 0x69, 0x66, 0, 0, 0x4d, 0x4d]))],
])('%s in the original leaves the edited picture as it is', (_, original) => {
  const edited = jpeg(jfif);
  expect(withMetadataOf(original, edited)).toEqual(edited);
});
