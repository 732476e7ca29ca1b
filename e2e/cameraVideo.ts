import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { LaunchOptions, WorkerInfo } from '@playwright/test';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

const WIDTH = 1280;
const HEIGHT = 720;
const WHITE = 235;
const BLACK = 16;

let prepared: Promise<unknown> | undefined;

/** Left to itself the writer fetches its file from a public host. */
const prepareWriter = () =>
  (prepared ??= Promise.resolve(
    prepareZXingModule({
      overrides: {
        wasmBinary: new Uint8Array(readFileSync(require.resolve('zxing-wasm/writer/zxing_writer.wasm'))).buffer,
      },
      fireImmediately: true,
    }),
  ));

/** Writes a video that a browser can take for its camera: a QR code in the middle of a light picture. */
async function writeCameraVideo(file: string, text: string): Promise<void> {
  await prepareWriter();
  const { symbol, error } = await writeBarcode(text, { format: 'QRCode', scale: 1, addQuietZones: false });
  if (error) throw new Error(error);

  const scale = Math.floor((HEIGHT * 0.6) / symbol.height);
  const left = Math.floor((WIDTH - symbol.width * scale) / 2);
  const top = Math.floor((HEIGHT - symbol.height * scale) / 2);
  const light = Buffer.alloc(WIDTH * HEIGHT, WHITE);
  for (let y = 0; y < symbol.height * scale; y++) {
    for (let x = 0; x < symbol.width * scale; x++) {
      const dark = symbol.data[Math.floor(y / scale) * symbol.width + Math.floor(x / scale)] === 0;
      if (dark) light[(top + y) * WIDTH + left + x] = BLACK;
    }
  }
  const colourless = Buffer.alloc((WIDTH * HEIGHT) / 2, 128);
  const frame = Buffer.concat([Buffer.from('FRAME\n'), light, colourless]);
  const header = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`);
  writeFileSync(file, Buffer.concat([header, frame, frame]));
}

/** For `test.use(cameraShowing(text))` at the top of a file: the browser's camera looks at a QR code. */
export const cameraShowing = (text: string) => ({
  launchOptions: [
    async (
      { browserName: _ }: { browserName: string },
      use: (options: LaunchOptions) => Promise<void>,
      { project, workerIndex }: WorkerInfo,
    ) => {
      const file = path.resolve(`.cache/camera-${workerIndex}.y4m`);
      mkdirSync(path.dirname(file), { recursive: true });
      await writeCameraVideo(file, text);
      const options = project.use.launchOptions ?? {};
      await use({ ...options, args: [...(options.args ?? []), `--use-file-for-fake-video-capture=${file}`] });
    },
    { scope: 'worker' },
  ] as never,
});
