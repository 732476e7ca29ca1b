/** A rider with his phone in his hand. Of the app he knows what he can read and press. */
import { startPhone, type Phone } from '../phone';
import type { Service } from '../service';
import type { Device, Os } from '../types';

/** What he types, by the words on the page. */
const ANSWERS: [page: RegExp, text: (rider: Rider) => string][] = [
  [/Enter your phone number/, ({ mobile }) => mobile],
  [/Verification code/, () => '1234'],
  [/mail-address/, (rider) => rider.account.email ?? 'new@example.com'],
  [/Vehicle Number/, () => '123456'],
];

/** What he presses to get done, the most promising first. */
const LEADS_ON = [
  /^(Agree all|Take Photo|Home$|Go to Setting)/,
  /^(End$|End Ride|End riding|Return)/i,
  /^(Agree|Got it|OK|Confirm|Yes|Continue|확인|운행종료|종료하기)/,
  /^(QR Scan Ride|Start)$/,
  /^(Ride Without Coupon|Maybe|Next Time|Later|Close|Back|Cancel|Exit|다음에|닫기|계속운행)/i,
  /./,
];
const STEPS = 50;

const PATHS = {
  pause: '/api/v1/trips/{order}/pause',
  resume: '/api/v1/trips/{order}/resume',
  complete: '/api/v2/trips/{order}/complete',
};

export class Rider {
  phone!: Phone;
  private device: Partial<Device> = { locale: { languageCode: 'en', regionCode: 'KR' } };
  /** Whether he looks at the app, and whether it has a screen to look at. */
  isHere = true;
  hasScreen = true;
  hasPhoto = false;
  wasElsewhere = false;

  constructor(
    readonly service: Service,
    readonly os: Os,
    public mobile: string,
  ) {}

  /** Also after the system or he himself has ended the app. */
  async start(given: Partial<Device> = {}): Promise<this> {
    this.phone?.stop();
    this.phone = await startPhone(this.os, this.service, { ...this.device, questions: [], ...given });
    this.device = this.phone.device;
    this.isHere = true;
    this.hasScreen = true;
    return this;
  }

  leave(): void {
    if (this.isHere) this.phone.leave();
    this.isHere = false;
  }
  comeBack(): void {
    if (!this.hasScreen) this.phone.showScreen();
    if (!this.isHere) this.phone.comeBack();
    this.isHere = true;
    this.hasScreen = true;
  }

  get account() {
    return this.service.world.state.riders.find(({ mobile }) => mobile === this.mobile)!;
  }
  /** His ride, as the service knows it. */
  get ride() {
    return this.service.world.state.running.find(({ rider }) => rider === this.account.id);
  }

  /** In the system's settings. */
  allowAll(): void {
    const { permissions } = this.phone.device;
    for (const one of ['place', 'camera', 'push'] as const)
      if (permissions[one] !== 'granted') this.phone.allowInSettings(one);
  }

  buttons = () => (this.isHere && this.hasScreen ? this.phone.buttons() : []);

  async press(words: string): Promise<boolean> {
    const button = this.buttons().findLast((one) => one.words === words);
    if (!button) return false;
    const { phone } = this;
    const hasCamera = phone.shows('ParkingPhotoCamera') && phone.all('ViewManagerAdapter_ExpoCamera').length > 0;
    if (words === 'Take Photo' && hasCamera) this.hasPhoto = !phone.device.isFull;
    await button.press();
    if (words.startsWith('Go to Setting')) this.allowAll();
    return true;
  }

  /** By Android's key. On an iPhone a web page that fills the screen has a way back of its own. */
  goBack(): boolean {
    if (!this.isHere || !this.hasScreen) return false;
    const page = this.phone.all('RNCWebView').at(-1);
    if (this.os === 'android') this.phone.back();
    else if (page) this.phone.send(page, 'topMessage', { data: '{"action":"GO_BACK"}', url: page.props.newSource.uri });
    return this.os === 'android' || page !== undefined;
  }

  /** Holds the camera over the code of a vehicle. */
  scan(vehicle: string): boolean {
    const cameras = this.isHere ? this.phone.all('ViewManagerAdapter_ExpoCamera') : [];
    const data = `https://kivo.example/q?b=KV${vehicle}`;
    for (const camera of cameras) this.phone.send(camera, 'topBarcodeScanned', { type: 'qr', data });
    return cameras.length > 0;
  }

  /** Types what the page asks for, unless it stands there. */
  async fill(): Promise<boolean> {
    const { phone } = this;
    const buttons = this.buttons();
    const words = buttons.map((one) => one.words).join();
    const text = ANSWERS.find(([page]) => page.test(words))?.[1](this);
    if (!text) return false;
    // What is typed may stand there one box a digit.
    if (!phone.keyboard()) await buttons.find(({ isField, words: own }) => isField || /^\d?$/.test(own))?.press();
    if (!phone.keyboard() || phone.typed().replace(/-/g, '') === text) return false;
    await phone.erase();
    // The page may go while he types.
    await phone.type(text).catch(() => {});
    return true;
  }

  /** As another phone does on which he is logged in. */
  changeElsewhere(change: 'pause' | 'resume' | 'complete'): boolean {
    const { ride, service } = this;
    const { headers } = service.world.received.findLast((one) => one.headers.userid) ?? {};
    if (!ride || !headers) return false;
    this.wasElsewhere = true;
    service.ask(
      change === 'complete' ? 'POST' : 'PATCH',
      PATHS[change].replace('{order}', String(ride.id)),
      {},
      headers,
    );
    return true;
  }

  /** Presses what leads on, until that is true. Gives what he did. */
  async getOn(isThere: () => boolean): Promise<string[]> {
    const done: string[] = [];
    const tried = new Map<string, number>();
    const triesOf = (words: string) => tried.get(words) ?? 0;
    for (let step = 0; step < STEPS && !isThere(); step++) {
      // What has not led on gives way to others, a little more each time.
      const rank = ({ words }: { words: string }) =>
        LEADS_ON.findIndex((wish) => wish.test(words)) + triesOf(words) / 4;
      const buttons = this.buttons().filter(({ isField, words }) => words && !isField);
      const next = buttons.toSorted((a, b) => rank(a) - rank(b))[0];
      if (await this.fill()) done.push('types');
      else if (next) {
        done.push(next.words);
        tried.set(next.words, triesOf(next.words) + 1);
        await this.press(next.words);
      } else this.goBack();
      await this.phone.wait(1500);
      if (this.phone.inSight().some((text) => text.startsWith('Please enable'))) this.allowAll();
      await this.phone.wait(1500);
    }
    return done;
  }
}
