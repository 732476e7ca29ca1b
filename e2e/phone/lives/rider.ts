/** A rider with his phone in his hand. Of the app he knows what he can read and press. */
import { startPhone, type Phone } from '../phone';
import type { Service } from '../service';
import type { Device, Os } from '../types';
import { keepDiary } from './diary';
import type { Kind } from './kinds';

/** What he types, by the words on the page. Of several answers an errand names one; else he gives the first. */
const ANSWERS: [page: RegExp, texts: (rider: Rider) => string[]][] = [
  [/Search country/, () => ['Korea']],
  // The form goes on to the next field by itself, once one is full.
  [/^(?!.*1 9 9 5 \. 0 5 \. 1 7).*After registering a credit card/s, () => CARDS],
  [/Phone Number Select your country/, ({ mobile }) => [mobile]],
  [/Verification code/, () => ['1234']],
  [/mail-address/, ({ account }) => [account?.email || 'new@example.com']],
  [/Vehicle Number/, () => ['123456']],
  [/enter coupon code/, () => ['KIVO20', 'KIVO1000', 'NOTHING']],
  [/Nickname Nickname/, () => ['Neo', 'Max']],
  [/Edit Credit card/, () => ['My card', 'Work']],
];
/** The second is accepted and never pays, the third is refused. */
const CARDS = ['4321432143214321', '4111111111110002', '4111111111110007', '5500000000001234'];
const REST_OF_CARD = ['1229', '12', '19950517'];
/** A page where the number that he types would be cut to the form of another country. */
const WRONG_COUNTRY = /Select your country, \+(?!82)/;

/** What he presses to get done, the most promising first. */
const LEADS_ON = [
  /^(Select your country, \+(?!82)|\S* ?South Korea$)/,
  /^(Agree all|Take Photo$|Home$|Go to Setting)/,
  /^(Pay Off Balance|Register$)/,
  /^(End$|End Ride|End riding|Return)/i,
  /^(Agree|Got it|OK|Confirm|Yes|Continue|확인|운행종료|종료하기)/,
  /^(QR Scan Ride|Start)$/,
  /^(Add New Card|Ride Without Coupon|Maybe|Next Time|Later|Close|Back|Cancel|Exit|다음에|닫기|계속운행)/i,
  /./,
];
const STEPS = 50;

/** How another phone changes his ride. */
const CHANGES = {
  start: ['POST', '/api/v3/trips'],
  pause: ['PATCH', '/api/v1/trips/{order}/pause'],
  resume: ['PATCH', '/api/v1/trips/{order}/resume'],
  complete: ['POST', '/api/v2/trips/{order}/complete'],
} as const;

export class Rider {
  phone!: Phone;
  private device: Partial<Device> = { locale: { languageCode: 'en', regionCode: 'KR' } };
  /** Whether he looks at the app, and whether it has a screen to look at. */
  isHere = true;
  hasScreen = true;
  hasPhoto = false;
  wasElsewhere = false;
  readonly diary;

  constructor(
    readonly service: Service,
    readonly os: Os,
    public mobile: string,
    readonly kind: Kind,
  ) {
    this.diary = keepDiary(service.world);
  }

  /** Also after the system or he himself has ended the app. */
  async start(given: Partial<Device> = {}): Promise<this> {
    this.phone?.stop();
    this.phone = await startPhone(this.os, this.service, { ...this.device, questions: [], ...given });
    this.device = this.phone.device;
    this.isHere = true;
    this.hasScreen = true;
    return this;
  }

  get sees(): boolean {
    return this.isHere && this.hasScreen;
  }
  /** Who is logged in on the phone, or 0. */
  get id(): number {
    return Number(this.phone.take('GetUserId')() ?? 0);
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
    return this.service.world.state.riders.find(({ mobile }) => mobile === this.mobile);
  }
  /** His ride, as the service knows it. */
  get ride() {
    return this.service.world.state.running.find(({ rider }) => rider === this.account?.id);
  }

  /** In the system's settings. */
  async allowAll(): Promise<void> {
    this.leave();
    await this.phone.wait(3000);
    this.phone.device.isPlaceOff = false;
    Object.assign(this.phone.device.permissions, { place: 'granted', camera: 'granted', push: 'granted' });
    this.comeBack();
  }

  buttons = () => (this.sees ? this.phone.buttons() : []);

  look(): void {
    if (this.sees) this.diary.look(this.id, this.phone.texts());
  }

  async press(words: string): Promise<boolean> {
    const button = this.buttons().findLast((one) => one.words === words);
    if (!button) return false;
    const { phone } = this;
    const hasCamera = phone.shows('ParkingPhotoCamera') && phone.all('ViewManagerAdapter_ExpoCamera').length > 0;
    if (words === 'Take Photo' && hasCamera) this.hasPhoto = !phone.device.isFull;
    this.look();
    this.diary.pressed(this.id, words);
    await button.press();
    if (words.startsWith('Go to Setting')) await this.allowAll();
    return true;
  }

  /** By Android's key. On an iPhone a web page that fills the screen has a way back of its own. */
  goBack(): boolean {
    if (!this.sees) return false;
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
  async fill(choice = 0): Promise<boolean> {
    const { phone } = this;
    const buttons = this.buttons();
    const words = buttons.map((one) => one.words).join();
    const texts = ANSWERS.find(([page]) => page.test(words))?.[1](this);
    if (!texts || WRONG_COUNTRY.test(words)) return false;
    const text = texts[choice % texts.length]!;
    // What is typed may stand there one box a digit.
    if (!phone.keyboard() || texts === CARDS)
      await buttons.find(({ isField, words: own }) => isField || /^\d?$/.test(own))?.press();
    if (!phone.keyboard() || phone.typed().replace(/-/g, '') === text) return false;
    for (const part of [text, ...(texts === CARDS ? REST_OF_CARD : [])]) {
      // The page may go while he types.
      if (!phone.keyboard()) break;
      await phone.erase();
      await phone.type(part).catch(() => {});
      await phone.wait(350);
    }
    return true;
  }

  /** As another phone does on which he is logged in. */
  changeElsewhere(change: keyof typeof CHANGES): boolean {
    const { ride, service } = this;
    const { headers } = service.world.received.findLast((one) => one.headers.userid) ?? {};
    if ((change === 'start') === (ride !== undefined) || !headers) return false;
    this.wasElsewhere = true;
    const [method, path] = CHANGES[change];
    service.ask(method, path.replace('{order}', String(ride?.id)), { scooter_number: '123457' }, headers);
    return true;
  }

  /** Presses what leads on, until that is true. Gives what he did. */
  async getOn(isThere: () => boolean): Promise<string[]> {
    const done: string[] = [];
    const tried = new Map<string, number>();
    // A page that he fills has other words each time.
    const nameOf = (words: string) => words.slice(0, 15);
    const triesOf = (words: string) => tried.get(nameOf(words)) ?? 0;
    for (let step = 0; step < STEPS && !isThere(); step++) {
      // What has not led on gives way to others, a little more each time.
      const rank = ({ words }: { words: string }) =>
        LEADS_ON.findIndex((wish) => wish.test(words)) + triesOf(words) / 4;
      const buttons = this.buttons().filter(({ isField, words }) => words && !isField);
      const words = buttons.map((one) => one.words).join();
      // A code that went to another country never comes, and only the page before can change that.
      const isLostCode = /Resend/.test(words) && WRONG_COUNTRY.test(words);
      const next = isLostCode
        ? buttons.find((one) => one.words === 'Back')
        : buttons.toSorted((a, b) => rank(a) - rank(b))[0];
      if (await this.fill()) done.push('types');
      else if (next) {
        done.push(next.words);
        tried.set(nameOf(next.words), triesOf(next.words) + 1);
        await this.press(next.words);
      } else this.goBack();
      await this.phone.wait(1500);
      if (this.phone.inSight().some((text) => /^(Please enable|Your phone cannot find)/.test(text)))
        await this.allowAll();
      await this.phone.wait(1500);
    }
    return done;
  }
}
