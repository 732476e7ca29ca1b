/** Grey pictures that stand where another one is still loading or missing, and the tiles of other services. */
import { APP_COLOR } from '../../../src/foundation/looks/colors';
import { GREY, NAVY, SOCIAL, WHITE } from '../palette';
import { mapPin } from '../shapes/things';
import { circle, clip, ellipse, line, path, place, rect, svg, text } from '../svg';

type Kind = 'IMAGE' | 'LINK' | 'MAP' | 'USER';

const SIGNS: Record<Kind, string> = {
  IMAGE:
    rect(-15, -12, 30, 24, 4, 'none', { stroke: GREY[600], strokeWidth: 2.6 }) +
    circle(-6.4, -4.6, 2.6, GREY[600]) +
    path('M-12 8.6L-4.4 0.6L0.4 5L6 -1.6L12 5V8.6Z', GREY[600], {
      stroke: GREY[600],
      strokeWidth: 1,
      strokeLinejoin: 'round',
    }),
  LINK: line(
    'M-3.4 5.4L-6.6 8.6A5.6 5.6 0 0 1 -14.6 0.6L-8.6 -5.4A5.6 5.6 0 0 1 -0.6 -5.4M3.4 -5.4L6.6 -8.6A5.6 5.6 0 0 1 14.6 -0.6L8.6 5.4A5.6 5.6 0 0 1 0.6 5.4',
    GREY[600],
    2.8,
  ),
  MAP:
    path('M-15 -8L-5 -12L5 -8L15 -12V8L5 12L-5 8L-15 12Z', 'none', {
      stroke: GREY[600],
      strokeWidth: 2.6,
      strokeLinejoin: 'round',
    }) + line('M-5 -12V8M5 -8V12', GREY[600], 2.2),
  USER: '',
};

/** The larger the picture, the smaller its sign beside it. */
export function placeHolder(kind: Kind, size: number): string {
  // The frame around it is often longer than it is.
  const ground = rect(0, 0, size, size, 0, APP_COLOR.placeholderBackground);
  if (kind === 'USER') {
    const person = circle(0, -6, 10.4, WHITE) + ellipse(0, 25, 19, 17, WHITE);
    return svg(size, size, rect(0, 0, size, size, 0, GREY[600]) + place(person, size / 2, size / 2, size / 60));
  }
  return svg(size, size, ground + place(SIGNS[kind], size / 2, size / 2, Math.sqrt(size / 48) * 0.86));
}

/** Other services are tiles in their colour with an initial: their marks belong to them. */
export function socialTile(letter: string, colour: string, ink: string = WHITE): string {
  return svg(40, 40, rect(0, 0, 40, 40, 11, colour) + text(letter, 20, 27.6, { size: 21, fill: ink }));
}

export const SOCIAL_TILES: Record<string, readonly [letter: string, colour: string, ink?: string]> = {
  APPLE: ['A', SOCIAL.socialApple, SOCIAL.socialAppleText],
  GOOGLE: ['G', SOCIAL.socialGoogle],
  FACEBOOK: ['F', SOCIAL.socialFacebook],
  INSTAGRAM: ['I', SOCIAL.socialInstagram],
  INSTAGRAM_SC: ['I', NAVY[1000]],
  KAKAO: ['K', SOCIAL.socialKakao, SOCIAL.socialKakaoText],
  LINE: ['L', SOCIAL.socialLine],
  NAVER: ['N', SOCIAL.socialNaver],
  TWITTER: ['T', SOCIAL.socialTwitter],
  FACEBOOKMESSENGER: ['M', SOCIAL.socialFacebook],
  WHATSAPP: ['W', SOCIAL.socialLine],
  TELEGRAM: ['T', SOCIAL.socialTwitter],
  WECHAT: ['W', SOCIAL.socialNaver],
  SNAPCHAT: ['S', SOCIAL.socialKakao, SOCIAL.socialKakaoText],
  SLACK: ['S', SOCIAL.socialInstagram],
};

/** A rider's picture: one ground and one head colour each. */
export const avatar = (ground: string, head: string) =>
  svg(
    120,
    120,
    rect(0, 0, 120, 120, 0, ground) +
      clip(
        'round',
        rect(0, 0, 120, 120, 0, WHITE),
        place(circle(0, -6, 10.4, head) + ellipse(0, 25, 19, 17, head), 60, 60, 2),
      ),
  );

export const gpsMarker = () => svg(32, 32, place(mapPin(), 16, 31, 0.74));
