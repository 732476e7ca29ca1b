/**
 * Pictures with words in them: one for each language, Korean on the Korean banners. The words are those of the app's
 * own texts.
 */
import { inEachLanguage, type Language as AppLanguage } from '../../../src/foundation/words/languages';
import { BOLT } from '../glyphs';
import { letterP, percent, sign } from '../markers';
import { GREEN, GREY, mix, NAVY, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW, tint, WHITE } from '../palette';
import { figure, RIDER, RIDING } from '../shapes/people';
import { skyline } from '../shapes/street';
import { coin, gift, phone, shadow, ticket } from '../shapes/things';
import { bike, scooter, WHITE_BODY } from '../shapes/vehicles';
import { circle, clip, gradient, group, line, path, place, rect, svg, text } from '../svg';
import { bus, parkingSign } from './scenes';
import { glyph } from './signs';

/** As the names of the files have it. */
export type Language = Lowercase<AppLanguage>;
/**
 * The callback hands back its own argument, so the values collected here are the language codes
 * themselves. The list of served pictures goes through them to draw one set for each language.
 */
export const LANGUAGES = Object.values(inEachLanguage((language) => language));

/**
 * SVG text does not wrap, so the rows come broken by hand and each becomes a text of its own. `y`
 * belongs to the first row and `height` is the distance between rows: from 32 with a height of 33,
 * the second row sits at 65. An empty list gives an empty string.
 */
const lines = (words: readonly string[], x: number, y: number, height: number, style: Parameters<typeof text>[3]) =>
  words.map((row, index) => text(row, x, y + index * height, style)).join('');

// What deleting the account takes away.
const star = (colour: string) =>
  path('M0 -9L2.7 -3.3L9 -2.5L4.4 1.8L5.6 8L0 5L-5.6 8L-4.4 1.8L-9 -2.5L-2.7 -3.3Z', colour, {
    stroke: colour,
    strokeWidth: 1.6,
    strokeLinejoin: 'round',
  });
const leafSign = (colour: string) =>
  path('M-8 7C-10 -4 -2 -9 9 -9C9.6 3 3 9.6 -5 8L-8 10Z', colour) + line('M-5 6L3 -3', WHITE, 1.6);

/**
 * One entry is one row of `signOut`, in this order. The signs are drawn around their own origin,
 * with scales that bring them to a similar size, because `signOut` centres them on a disc and
 * shrinks them all alike. Five rows fill the picture: a sixth would be centred at 350, below its
 * height of 344.
 */
const LOST: readonly { colour: string; sign: string; words: Record<Language, string> }[] = [
  { colour: SUB_ORANGE[100], sign: star(WHITE), words: { ko: '등급', en: 'Level', th: 'ระดับ' } },
  { colour: GREEN[200], sign: place(percent(WHITE), 0, 0, 2.7), words: { ko: '쿠폰', en: 'Coupons', th: 'คูปอง' } },
  {
    colour: tint(SUB_YELLOW[100], 0.6),
    sign: place(coin(), 0, 0, 1.25),
    words: { ko: '크레딧', en: 'Credit', th: 'เครดิต' },
  },
  { colour: GREEN[100], sign: leafSign(WHITE), words: { ko: '에코포인트', en: 'Eco points', th: 'คะแนนอีโค' } },
  {
    colour: SUB_BLUE[200],
    sign: sign(BOLT, 25, SUB_YELLOW[100]),
    words: { ko: '부스터', en: 'Booster', th: 'บูสเตอร์' },
  },
];
/**
 * Two rows for each language is what the layout of `signOut` has space for. They sit at 32 and 65,
 * and a third at 98 would run into the first grey row, which begins at 101.
 */
const LOST_TITLE: Record<Language, readonly string[]> = {
  ko: ['탈퇴하면', '모두 사라져요'],
  en: ['You will lose', 'all of these'],
  th: ['หากลบบัญชี', 'สิ่งเหล่านี้จะหายไป'],
};

/**
 * Stacks the title, the scooter on its ground line and one row for each entry of `LOST`. The size
 * of 327 by 344 is repeated in the list of served pictures, so both have to change together.
 */
export function signOut(language: Language): string {
  const rows = LOST.map(({ colour, sign: mark, words }, index) => {
    // The middle of the row, from which all its parts are measured. Rows are 38 high and 46 apart,
    // which leaves gaps of 8. The middles run from 120 to 304, so the last row ends at 323.
    const y = 120 + index * 46;
    // The grey ground has to come first, since later shapes cover earlier ones. The text sits 5.6
    // below the middle because its `y` is the baseline: that makes letters of size 16 look
    // centred.
    return (
      rect(0, y - 19, 327, 38, 10, GREY[200]) +
      place(circle(0, 0, 13.6, colour) + place(mark, 0, 0, 0.72), 25, y) +
      text(words[language], 52, y + 5.6, { size: 16, fill: GREY[1100], weight: 600, anchor: 'start' }) +
      line(`M300 ${y - 4.4}L308.8 ${y + 4.4}M308.8 ${y - 4.4}L300 ${y + 4.4}`, SUB_RED, 2.4)
    );
  });
  return svg(
    327,
    344,
    lines(LOST_TITLE[language], 0, 32, 33, { size: 25, fill: GREY[1200], anchor: 'start' }) +
      place(scooter(), 238, 6, 0.78) +
      line('M230 84.4H327', GREY[500], 2) +
      rows.join(''),
  );
}

// Why the app asks for what it asks for.
const bluetooth = line('M-5 -4.6L5 4.6L0 9.4V-9.4L5 -4.6L-5 4.6', WHITE, 2);
/**
 * The dot looks like a hole because it has the colour of the ground that `PERMISSION_SIGNS` pairs
 * with this sign. Changing one of the two colours alone turns the hole into a visible spot.
 */
const pinSign =
  path('M0 9C-5.6 3 -7.4 0 -7.4 -3.2A7.4 7.4 0 0 1 7.4 -3.2C7.4 0 5.6 3 0 9Z', WHITE) +
  circle(0, -3, 2.8, SUB_BLUE[200]);
/**
 * The body has no fill, so the ground shows through and the sign works on whatever colour it is
 * paired with.
 */
const memory =
  rect(-8, -8.6, 16, 17.2, 3, 'none', { stroke: WHITE, strokeWidth: 2 }) +
  line('M-3 -5V-2M0.6 -5V-2M4.2 -5V-2M-4 4.6H4', WHITE, 1.8);

/**
 * The first string is the name of the permission, the others are the rows of its explanation.
 * `permissions` takes them apart in just this way.
 */
type Reason = readonly [title: string, ...reason: string[]];
/**
 * `height` is in pixels of a file `PERMISSION_WIDTH` wide, not in the points of the drawing, and
 * differs by language. The reasons have to keep the order of `PERMISSION_SIGNS`, because a reason
 * finds its sign by position alone.
 */
const PERMISSIONS: Record<Language, { height: number; title: readonly string[]; reasons: readonly Reason[] }> = {
  ko: {
    height: 1644,
    title: ['키보를 이용하려면', '권한이 필요해요'],
    reasons: [
      ['위치', '가까운 키보를 찾고', '주차할 수 있는 곳을 알려 드려요'],
      ['카메라', 'QR 코드를 스캔하고', '주차 사진을 찍어요'],
      ['블루투스', '키보를 빠르게', '대여하고 반납해요'],
      ['저장공간', '주차 사진과 신고 사진을', '저장해요'],
    ],
  },
  en: {
    height: 1792,
    title: ['Kivo needs a few', 'permissions'],
    reasons: [
      ['Location', 'Finds vehicles near you and', 'shows where you can park'],
      ['Camera', 'Scans the QR code and', 'takes the parking photo'],
      ['Bluetooth', 'Starts and returns', 'a vehicle quickly'],
      ['Memory', 'Keeps photos of parking', 'and of your reports'],
    ],
  },
  th: {
    height: 1746,
    title: ['การใช้งาน Kivo', 'ต้องขอสิทธิ์เหล่านี้'],
    reasons: [
      ['ตำแหน่ง', 'ค้นหารถใกล้เคียง', 'และแสดงจุดที่จอดได้'],
      ['กล้อง', 'สแกน QR', 'และถ่ายรูปการจอดรถ'],
      ['บลูทูธ', 'เริ่มขับขี่และคืนรถ', 'ได้รวดเร็ว'],
      ['หน่วยความจำ', 'บันทึกรูปการจอดรถ', 'และรูปที่ใช้แจ้งปัญหา'],
    ],
  },
};
/**
 * Pairs of ground colour and sign, in the order of the reasons: location, camera, Bluetooth,
 * storage. `permissionsGuide` uses them too and has exactly four positions for them, so a fifth
 * pair would need a place there and a reason in each language.
 */
const PERMISSION_SIGNS = [
  [SUB_BLUE[200], pinSign],
  [GREEN[200], glyph('instagram', 23, WHITE)],
  [SUB_BLUE[100], bluetooth],
  [NAVY[600], memory],
] as const;

/** Exactly as many pixels as the card expects; drawn 280 points wide. */
export const PERMISSION_WIDTH = 1060;
/**
 * Gives the height along with the drawing, because the caller has to state the size of the file
 * and only the table knows it for each language.
 */
export function permissions(language: Language): { height: number; drawing: string } {
  const { height, title, reasons } = PERMISSIONS[language];
  // Brings the pixel height to the scale of a drawing 280 wide, so that both have the same
  // proportions. For Korean, 1644 / 1060 * 280 is about 434.3.
  const tall = (height / PERMISSION_WIDTH) * 280;
  const top = 92;
  // Shares what is left below the title equally among the reasons. For Korean that is (434.3 - 92
  // - 2) / 4, about 85. Each card is 8 shorter than its step, so the last one ends 10 above the
  // lower edge.
  const step = (tall - top - 2) / reasons.length;
  const rows = reasons.map(([name, ...reason], index) => {
    const [colour, mark] = PERMISSION_SIGNS[index];
    const y = top + index * step;
    // Sign and words are both placed from the middle of the card, so they stay centred when
    // another height stretches or squeezes the cards.
    return (
      rect(0, y, 280, step - 8, 12, GREY[200]) +
      place(rect(-20, -20, 40, 40, 13, colour) + mark, 34, y + (step - 8) / 2) +
      place(
        text(name, 0, -16, { size: 15, fill: GREY[1200], anchor: 'start' }) +
          lines(reason, 0, 4, 17.6, { size: 12.6, fill: GREY[900], weight: 400, anchor: 'start' }),
        66,
        y + (step - 8) / 2 + 2,
      )
    );
  });
  const drawing = svg(
    280,
    tall,
    rect(0, 0, 280, tall, 0, WHITE) +
      lines(title, 2, 32, 31, { size: 23, fill: GREY[1200], anchor: 'start' }) +
      rows.join(''),
  );
  return { height, drawing };
}

// Banners.
type Banner = { ground: string; ink?: string; title: string; note: string; picture: string };
/**
 * Lays out every banner in a space 72 high and scales the whole to the wanted size, so positions,
 * letters and `corner` are all in units before scaling. The picture gets the last 92 units on the
 * right, which makes 46, 36 the middle of its space.
 */
function banner(
  width: number,
  height: number,
  { ground, ink = WHITE, title, note, picture }: Banner,
  corner = 12,
): string {
  // A banner of 327 by 86 gives about 1.19, so its layout is 327 / 1.19, about 274 units wide.
  // Dividing the width by the scale keeps the right-hand parts at the right edge after scaling.
  const scale = height / 72;
  // The clip is needed for more than the corners: the pale circle has a radius of 64 around a
  // height of 40, so it reaches from -24 to 104 and would stick out of the 72 units.
  return svg(
    width,
    height,
    group(
      clip(
        'banner',
        rect(0, 0, width / scale, 72, corner, WHITE),
        rect(0, 0, width / scale, 72, 0, ground) +
          circle(width / scale - 50, 40, 64, mix(ground, WHITE, 0.14)) +
          text(title, 18, 32, { size: 16.4, fill: ink, anchor: 'start' }) +
          text(note, 18, 53, { size: 12.4, fill: ink, weight: 400, anchor: 'start' }) +
          place(picture, width / scale - 92, 0),
      ),
      { transform: `scale(${scale})` },
    ),
  );
}

const grad =
  path('M0 -14L24 -3L0 8L-24 -3Z', NAVY[1000]) +
  path('M-13 4V13C-6 19 6 19 13 13V4L0 10Z', NAVY[800]) +
  line('M21 -2V12', SUB_YELLOW[100], 2.4);
/**
 * The ends of each upper arc are about 20.4 apart, so a radius of 10.4 is barely more than half of
 * that and gives nearly a half circle. SVG enlarges a radius that is too small to span its ends.
 */
const heart = path('M0 17C-13 8 -20 1 -20 -7A10.4 10.4 0 0 1 0 -11A10.4 10.4 0 0 1 20 -7C20 1 13 8 0 17Z', WHITE);

/**
 * The keys end up in the paths of the files, such as `default/Promotion_Transfer`, so renaming a
 * key moves its picture. An entry without `ink` gets white letters; the yellow ground needs dark
 * ones.
 */
export const PROMOTIONS: Record<string, Banner> = {
  Membership: {
    ground: NAVY[900],
    title: '탈수록 커지는 등급 혜택',
    note: '에코포인트를 모으면 등급이 올라요',
    picture: place(star(SUB_YELLOW[100]), 46, 36, 2.3),
  },
  Transfer: {
    ground: SUB_BLUE[200],
    title: '환승 혜택',
    note: '반납하고 바로 다시 타면 키보케어 무료',
    picture: place(bike(WHITE_BODY), -4, 16, 0.44) + place(scooter(WHITE_BODY), 47, 16, 0.44),
  },
  Academy: {
    ground: SUB_YELLOW[100],
    ink: NAVY[1000],
    title: '대학생 할인',
    note: '학생 인증하고 쿠폰을 받으세요',
    picture: place(grad, 46, 36, 1.1),
  },
  Welfare: {
    ground: GREEN[200],
    title: '복지고객 요금제',
    note: '모두가 편하게 이동할 수 있도록',
    picture: place(heart, 46, 36, 0.95),
  },
  HE: { ground: GREY[800], title: '제휴 혜택 1', note: '종료된 프로모션이에요', picture: place(gift(), 18, 8, 0.9) },
  SK: {
    ground: GREY[800],
    title: '제휴 혜택 2',
    note: '종료된 프로모션이에요',
    picture: place(ticket(SUB_ORANGE[200], place(percent(WHITE), 0, 0, 3)), 12, 14, 1.1),
  },
};
/**
 * The name has to be a key of `PROMOTIONS`, which the type does not check. At a height of 72 the
 * scale is 1, so the units of the layout are points here.
 */
export const promotion = (name: string) => banner(345, 72, PROMOTIONS[name]);

/**
 * Scooter and rider share one origin, so they are joined before being moved and shrunk together.
 * The rider comes second and thus sits in front.
 */
const ON_THE_WAY = place(scooter(WHITE_BODY) + figure(RIDING, RIDER), 35, 34.6, 0.34);

/**
 * Everything of a banner except its words, which are kept as title and note for each language
 * until `announcements` puts them back.
 */
type Announcement = Omit<Banner, 'title' | 'note'> & { words: Record<Language, readonly [string, string]> };

/**
 * The position of an entry becomes the number in the name of its file, counted from one. Adding
 * one at the front would shift the pictures behind all the later names.
 */
const ANNOUNCEMENTS: readonly Announcement[] = [
  {
    ground: GREEN[300],
    picture: ON_THE_WAY,
    words: {
      ko: ['헬멧을 꼭 쓰세요', '안전하게 타는 방법 보기'],
      en: ['Always wear a helmet', 'See how to ride safely'],
      th: ['สวมหมวกกันน็อกทุกครั้ง', 'ดูวิธีขับขี่อย่างปลอดภัย'],
    },
  },
  {
    ground: SUB_BLUE[200],
    picture: place(parkingSign(), 58, 76, 0.62),
    words: {
      ko: ['주차는 이렇게 해요', '보행로를 비워 주세요'],
      en: ['How to park well', 'Keep sidewalks clear'],
      th: ['จอดอย่างไรให้ดี', 'เว้นทางเท้าให้โล่ง'],
    },
  },
  {
    ground: SUB_YELLOW[100],
    ink: NAVY[1000],
    picture: place(gift(), 18, 6, 0.95),
    words: {
      ko: ['친구를 초대하세요', '둘 다 크레딧을 받아요'],
      en: ['Invite your friends', 'Both of you get credit'],
      th: ['ชวนเพื่อนมาใช้ Kivo', 'รับเครดิตทั้งสองคน'],
    },
  },
];

/** On the home screen, which rounds their corners: 327 by 86. */
export const announcements = (language: Language): (() => string)[] =>
  ANNOUNCEMENTS.map(({ words, ...look }) => {
    const [title, note] = words[language];
    // A function rather than a drawing, so the work waits until the picture is wanted. The corner
    // of 0 replaces the usual 12, which would otherwise be rounded a second time on the screen.
    return () => banner(327, 86, { ...look, title, note }, 0);
  });

/**
 * The white disc is 1.4 wider all round than the coloured one, which sets the mark off from the
 * vehicle behind it. Tick and cross differ in shape as well, so the answer does not hang on
 * telling green from red.
 */
const verdict = (isGood: boolean) =>
  circle(0, 0, 8.4, WHITE) +
  circle(0, 0, 7, isGood ? GREEN[200] : SUB_RED) +
  line(isGood ? 'M-3.2 0.2L-1 2.6L3.4 -2.4' : 'M-2.6 -2.6L2.6 2.6M2.6 -2.6L-2.6 2.6', WHITE, 1.9);

/** A vehicle in some place, and whether it may stand there. */
const standing = (x: number, surroundings: string, isGood: boolean) =>
  place(surroundings + place(scooter(), 30, 4, 0.29) + place(verdict(isGood), 72, 13), x, 0);

/**
 * Each stripe is 8 wide at the bottom and 6 at the top, as if seen at a slant. They begin at 10,
 * 22, 34, 46 and 58, and the last ends at 67, within the road of `cardBanner` that spans 4 to 70.
 */
const STRIPES = [0, 1, 2, 3, 4].map((stripe) => path(`M${10 + stripe * 12} 36L${13 + stripe * 12} 27h6l-1 9Z`, WHITE));

/**
 * On the card of a vehicle: 345 by 40. Riders of all languages see the same one, so it shows without words where a vehicle
 * may stand.
 */
export const cardBanner = () =>
  svg(
    345,
    40,
    [
      rect(0, 0, 345, 40, 8, tint(SUB_BLUE[100], 0.82)),
      standing(
        12,
        place(rect(-10, -10, 20, 20, 6, SUB_BLUE[200]) + place(letterP(14, WHITE, 2.4), 0, 0), 14, 20) +
          line('M28 27V34H62V27', SUB_BLUE[200], 2),
        true,
      ),
      standing(110, rect(4, 27, 66, 9, 2, NAVY[500]) + STRIPES.join(''), false),
      standing(212, place(bus(SUB_BLUE[200]), -4, 6, 0.36), false),
      line('M322 15L327 20L322 25', NAVY[600], 2),
    ].join(''),
  );

/**
 * Keyed by country, unlike the other tables here, which go by language: `kr` and `us` stand where
 * those have `ko` and `en`.
 */
const SALE = { kr: '할인', us: 'SALE', th: 'โปร' };
/**
 * The word is centred on 27, the middle of the tag's straight part between 10 and 44, clear of the
 * hole at the left. Thai gets larger letters and a slightly lower baseline.
 */
export const saleTag = (country: keyof typeof SALE) =>
  svg(
    45,
    22,
    path('M10 1H40A4 4 0 0 1 44 5V17A4 4 0 0 1 40 21H10L1.6 12.6A2.4 2.4 0 0 1 1.6 9.4Z', SUB_RED) +
      circle(8.4, 11, 1.7, WHITE) +
      text(SALE[country], 27, country === 'th' ? 15.6 : 15, { size: country === 'th' ? 12.6 : 11.4, fill: WHITE }),
  );

/** The preview of an invitation link in a messenger. */
export function inviteCredit(amount: number): string {
  // The locale is fixed so that the commas do not depend on the machine's settings: 1500 becomes
  // "1,500" everywhere.
  const value = amount.toLocaleString('en-US');
  return svg(
    400,
    210,
    [
      gradient('ground', GREEN[100], GREEN[300], 1, 1),
      rect(0, 0, 400, 210, 0, 'url(#ground)'),
      place(skyline(420, 60, mix(GREEN[200], WHITE, 0.1)), -8, 210),
      text('친구가 보낸 선물', 30, 52, { size: 19, fill: WHITE, weight: 600, anchor: 'start' }),
      text(`${value}원`, 28, 100, { size: 44, fill: WHITE, weight: 800, anchor: 'start' }),
      text('지금 가입하고 받으세요', 30, 130, { size: 15, fill: WHITE, weight: 400, anchor: 'start' }),
      place(gift(), 262, 76, 1.75),
      place(coin(), 258, 66, 2),
      place(coin(), 350, 50, 1.5),
      place(coin(), 306, 34, 1.1),
    ].join(''),
  );
}

/** One notice for everybody while the service rests, so it speaks all three languages. */
export function maintenance(): string {
  // Drawn upwards from the middle of its foot at 0, so placing a cone means naming the point where
  // it stands.
  const cone = (x: number) =>
    place(
      path('M-5 -30H5L13 0H-13Z', SUB_ORANGE[200]) +
        path('M-7.6 -20H7.6L10.2 -10H-10.2Z', WHITE) +
        rect(-17, -2, 34, 6, 3, SUB_ORANGE[200]),
      x,
      0,
    );
  // Painted from back to front: sky, houses, road, shadow, then the scooter and cones. The skyline
  // is 420 wide from -8, so it passes both edges of the 400 and leaves no gap.
  return svg(
    400,
    440,
    [
      rect(0, 0, 400, 440, 0, WHITE),
      rect(0, 0, 400, 256, 0, NAVY[200]),
      place(skyline(420, 150, NAVY[300]), -8, 214),
      rect(0, 214, 400, 42, 0, NAVY[400]),
      shadow(200, 238, 200, 0.18),
      place(scooter(), 122, 82, 1.56),
      place(cone(0) + cone(250), 74, 240),
      place(glyph('Setting', 74, NAVY[600], NAVY[200]), 322, 74) +
        place(glyph('Setting', 46, SUB_ORANGE[200], NAVY[200]), 270, 42),
      text('서비스를 점검하고 있어요', 200, 304, { size: 23, fill: GREY[1200] }),
      text('잠시 후 다시 이용해 주세요', 200, 332, { size: 15, fill: GREY[900], weight: 400 }),
      text('Under maintenance. Please come back soon.', 200, 372, { size: 13.5, fill: GREY[1000], weight: 600 }),
      text('ปิดปรับปรุงชั่วคราว กรุณาลองใหม่ภายหลัง', 200, 404, { size: 15, fill: GREY[1000], weight: 600 }),
    ].join(''),
  );
}

/**
 * The order is that of the steps and has to match `pictures` in `essentialCheck`, since one index
 * picks both the words and the drawing.
 */
const CHECKS: Record<Language, readonly [string, string][]> = {
  ko: [
    ['헬멧을 쓰세요', '키보에 걸린 헬멧을 꼭 쓰고 타세요'],
    ['혼자 타세요', '둘이 함께 타면 위험해요'],
    ['브레이크를 확인하세요', '출발하기 전에 한 번 잡아 보세요'],
  ],
  en: [
    ['Wear a helmet', 'Use the one hanging on the vehicle'],
    ['Ride alone', 'Two on one vehicle is dangerous'],
    ['Check the brake', 'Squeeze it once before you start'],
  ],
  th: [
    ['สวมหมวกกันน็อก', 'ใช้หมวกที่แขวนอยู่กับรถ'],
    ['ขับขี่คนเดียว', 'การซ้อนสองคนเป็นอันตราย'],
    ['ตรวจสอบเบรก', 'ลองบีบเบรกก่อนออกตัว'],
  ],
};

/** The three checks before a ride: 327 by 280. */
export function essentialCheck(step: 0 | 1 | 2, language: Language): string {
  const [title, note] = CHECKS[language][step];
  const grip = [
    line('M-60 0H-20', NAVY[900], 16),
    line('M-6 0H62', NAVY[1000], 25),
    path('M-24 12C-6 30 24 38 62 36', 'none', { stroke: GREEN[200], strokeWidth: 9, strokeLinecap: 'round' }),
    line('M40 62V50M33 56L40 48L47 56', SUB_RED, 4),
  ].join('');
  // Functions, so that just the picture of the wanted step is drawn. The first shows a standing
  // figure at double size with its feet at 352, far below the card's edge at 200: the hip lands at
  // 352 - 2 * 74 = 204, so the card shows the body from about the hip up.
  const pictures = [
    () =>
      place(
        figure(
          {
            ...RIDING,
            hip: [0, -74],
            neck: [0, -118],
            nearArm: [
              [-14, -92],
              [4, -112],
            ],
            farArm: [
              [18, -94],
              [12, -112],
            ],
            nearLeg: [
              [-2, -38],
              [-4, 0],
            ],
            farLeg: [
              [5, -38],
              [7, 0],
            ],
            headTilt: 0,
          },
          RIDER,
        ),
        158,
        352,
        2,
      ),
    () => place(scooter() + figure(RIDING, RIDER), 116, 96, 0.94),
    () => place(grip, 163, 96, 1.3),
  ];
  // The clip holds the picture inside the rounded card of 200; the words stand below it, outside
  // the clip.
  return svg(
    327,
    280,
    [
      clip(
        'card',
        rect(0, 0, 327, 200, 14, WHITE),
        rect(0, 0, 327, 200, 0, NAVY[200]) + circle(163, 104, 82, WHITE, { fillOpacity: 0.8 }) + pictures[step](),
      ),
      text(title, 163.5, 236, { size: 20, fill: GREY[1200] }),
      text(note, 163.5, 262, { size: 14, fill: GREY[900], weight: 400 }),
    ].join(''),
  );
}

/** What the permissions are for, without words. */
export const permissionsGuide = () =>
  svg(
    280,
    180,
    rect(0, 0, 280, 180, 14, NAVY[200]) +
      place(phone(), 100, 14, 1.5) +
      PERMISSION_SIGNS.map(([colour, mark], index) =>
        place(
          circle(0, 0, 24, WHITE) + circle(0, 0, 21, colour) + mark,
          [56, 224, 56, 224][index],
          [54, 54, 126, 126][index],
        ),
      ).join(''),
  );
