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
  /^(End Ride|End riding|Return)/i,
  /^(Agree|Got it|OK|Confirm|Yes|Continue|확인|운행종료|종료하기)/,
  /^End$/,
  /^(QR Scan Ride|Start)$/,
  /^(Ride Without Coupon|Maybe|Next Time|Later|Close|Back|Cancel|Exit|다음에|닫기|계속운행)/i,
  /./,
];
const STEPS = 50;

export class Rider {
  phone!: Phone;
  private device: Partial<Device> = { locale: { languageCode: 'en', regionCode: 'KR' } };
  /** Whether he looks at the app, and whether it has a screen to look at. */
  isHere = true;
  hasScreen = true;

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
    await button?.press();
    return button !== undefined;
  }

  /** Holds the camera over the code of a vehicle. */
  scan(vehicle: string): boolean {
    const cameras = this.isHere ? this.phone.all('ViewManagerAdapter_ExpoCamera') : [];
    const data = `https://kivo.example/q?b=KV${vehicle}`;
    for (const camera of cameras) this.phone.send(camera, 'topBarcodeScanned', { type: 'qr', data });
    return cameras.length > 0;
  }

  /** Types what the page asks for. */
  async fill(): Promise<boolean> {
    const words = this.buttons()
      .map((one) => one.words)
      .join();
    const [, text] = ANSWERS.find(([page]) => page.test(words)) ?? [];
    if (!text || !this.phone.keyboard() || this.phone.typed()) return false;
    await this.phone.type(text(this));
    return true;
  }

  /** Presses what leads on, until that is true. Gives what he did if he does not get there. */
  async getOn(isThere: () => boolean): Promise<string | undefined> {
    const done: string[] = [];
    const tried = new Map<string, number>();
    const triesOf = (words: string) => tried.get(words) ?? 0;
    for (let step = 0; step < STEPS; step++) {
      if (isThere()) return undefined;
      // What has not led on gives way to others, a little more each time.
      const rank = ({ words }: { words: string }) =>
        LEADS_ON.findIndex((wish) => wish.test(words)) + triesOf(words) / 4;
      const buttons = this.buttons().filter(({ isField, words }) => words && !isField);
      const next = buttons.toSorted((a, b) => rank(a) - rank(b))[0];
      if (await this.fill()) done.push('types');
      else if (next) {
        done.push(next.words);
        tried.set(next.words, triesOf(next.words) + 1);
        await next.press();
        if (/Setting/.test(next.words)) this.allowAll();
      } else if (this.os === 'android') this.phone.back();
      await this.phone.wait(3000);
    }
    return done.join(' > ');
  }
}
