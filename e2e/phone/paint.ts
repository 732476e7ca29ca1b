/** Paints what a phone has laid out. Maps, cameras and web pages are plain areas with their names. */
import { existsSync } from 'node:fs';
import path from 'node:path';
import { createCanvas, loadImage, Path2D, type Canvas, type Image, type SKRSContext2D } from '@napi-rs/canvas';
import type { Frame, Placed } from './layout';
import { fontOf, type Style } from './letters';
import { chainOf, isClipping, spotsOf, transformOf } from './spots';
import type { Screen, View } from './types';

const ROOT = path.resolve(__dirname, '../..');

const colour = (value: unknown, fallback = 'transparent'): string => {
  if (typeof value === 'string') return value;
  if (typeof value !== 'number') return fallback;
  const bits = value >>> 0;
  return `rgba(${(bits >> 16) & 255},${(bits >> 8) & 255},${bits & 255},${(bits >>> 24) / 255})`;
};

/* Pictures. */

const ANDROID_NAME = /drawable-\w+\/(src_res_images_|ovrnlibrary_src_common_res_images_)(.*)$/;
const FOLDERS: Record<string, string> = {
  src_res_images_: 'src/res/images',
  ovrnlibrary_src_common_res_images_: 'OvRNLibrary/src/common/res/images',
};

/** A packed picture lies among the sources in sizes for several screens. */
function fileOf(uri: string): string | undefined {
  const [, folder = '', name = ''] = ANDROID_NAME.exec(uri) ?? [];
  const file = folder ? `${FOLDERS[folder]}/${name}` : /\/assets\/(.*?)(@\dx)?$/.exec(uri)?.[1];
  if (!file) return undefined;
  return [file.replace(/(\.\w+)?$/, '@3x.png'), `${file}.png`, file]
    .map((one) => path.join(ROOT, one))
    .find((one) => existsSync(one) && /\.\w+$/.test(one));
}

const uriOf = ({ props }: View): string => [props.source ?? props.src].flat()[0]?.uri ?? '';
const pictures = new Map<string, Image | undefined>();
/** Gives what lies at a web address. */
type Load = (uri: string) => Promise<Uint8Array | undefined>;
/** Pictures have to be there before the painting begins. */
async function loadPictures(placed: Placed[], load: Load): Promise<void> {
  const inText = (one: Placed) =>
    one.paragraph?.lines.flatMap(({ parts }) => parts.map(({ style }) => style.view as View | undefined)) ?? [];
  const all = (one: Placed): (View | undefined)[] => [one.view, ...inText(one), ...one.children.flatMap(all)];
  const uris = placed.flatMap(all).flatMap((view) => (view && /Image/.test(view.name) ? [uriOf(view)] : []));
  await Promise.all(
    Array.from(new Set(uris), async (uri) => {
      if (!uri || pictures.has(uri)) return;
      const source = fileOf(uri) ?? (await load(uri));
      pictures.set(uri, source ? await loadImage(source).catch(() => undefined) : undefined);
    }),
  );
}

function paintPicture(ctx: SKRSContext2D, view: View, box: Frame): void {
  const uri = uriOf(view);
  if (!uri) return;
  const picture = pictures.get(uri);
  if (!picture) {
    ctx.fillStyle = 'rgba(120,140,160,0.25)';
    ctx.fillRect(box.x, box.y, box.width, box.height);
    return;
  }
  const { source, src, resizeMode, contentFit, tintColor } = view.props;
  const given = [source ?? src].flat()[0];
  const own = { width: given.width ?? picture.width / 3, height: given.height ?? picture.height / 3 };
  const mode = contentFit ?? resizeMode ?? 'cover';
  const [across, down] = [box.width / own.width, box.height / own.height];
  const scale =
    mode === 'cover'
      ? Math.max(across, down)
      : mode === 'center'
        ? Math.min(1, across, down)
        : mode === 'none'
          ? 1
          : Math.min(across, down);
  const isStretched = mode === 'stretch' || mode === 'fill';
  const width = isStretched ? box.width : own.width * scale;
  const height = isStretched ? box.height : own.height * scale;
  let shown: Image | Canvas = picture;
  if (typeof tintColor === 'number') {
    shown = createCanvas(Math.max(1, Math.round(width * 2)), Math.max(1, Math.round(height * 2)));
    const tinted = shown.getContext('2d');
    tinted.drawImage(picture, 0, 0, shown.width, shown.height);
    tinted.globalCompositeOperation = 'source-in';
    tinted.fillStyle = colour(tintColor);
    tinted.fillRect(0, 0, shown.width, shown.height);
  }
  ctx.drawImage(shown, box.x + (box.width - width) / 2, box.y + (box.height - height) / 2, width, height);
}

/* Drawings. */

function paintShape(ctx: SKRSContext2D, view: View, from: Style = {}): void {
  const { matrix, opacity, d, x = 0, y = 0, width, height, rx = 0, ry, cx = 0, cy = 0, r } = view.props;
  const style = { ...from };
  // What a shape has been given, "none" among it; all else is the group's.
  for (const name of view.props.propList ?? []) style[name] = view.props[name];
  ctx.save();
  if (Array.isArray(matrix) && matrix.length === 6) {
    ctx.transform(...(matrix as [number, number, number, number, number, number]));
  }
  if (typeof opacity === 'number') ctx.globalAlpha *= opacity;
  const outline = new Path2D(typeof d === 'string' ? d : undefined);
  if (view.name === 'RNSVGRect') outline.roundRect(Number(x), Number(y), Number(width), Number(height), Number(rx));
  if (view.name === 'RNSVGCircle') outline.arc(Number(cx), Number(cy), Number(r), 0, Math.PI * 2);
  if (view.name === 'RNSVGEllipse') {
    outline.ellipse(Number(cx), Number(cy), Number(rx), Number(ry), 0, 0, Math.PI * 2);
  }
  if (!/Group|SvgView|Defs|Gradient|ClipPath/.test(view.name)) {
    if (style.fill === undefined || style.fill?.payload !== undefined) {
      ctx.fillStyle = colour(style.fill?.payload, '#000');
      ctx.fill(outline, style.fillRule === 0 ? 'evenodd' : 'nonzero');
    }
    if (style.stroke?.payload !== undefined) {
      ctx.strokeStyle = colour(style.stroke.payload);
      ctx.lineWidth = Number(style.strokeWidth ?? 1);
      ctx.stroke(outline);
    }
  }
  if (!/Defs/.test(view.name)) view.children.forEach((child) => paintShape(ctx, child, style));
  ctx.restore();
}

function paintDrawing(ctx: SKRSContext2D, view: View, box: Frame): void {
  const { vbWidth, vbHeight, minX = 0, minY = 0 } = view.props;
  ctx.translate(box.x, box.y);
  if (vbWidth && vbHeight) {
    const fit = Math.min(box.width / vbWidth, box.height / vbHeight);
    ctx.translate((box.width - vbWidth * fit) / 2, (box.height - vbHeight * fit) / 2);
    ctx.scale(fit, fit);
    ctx.translate(-minX, -minY);
  }
  paintShape(ctx, view);
}

/* Boxes. */

function outlineOf({ x, y, width, height }: Frame, props: Style): Path2D {
  const most = Math.min(width, height) / 2;
  const radius = (corner: string, side: string) => {
    const value = props[`border${corner}Radius`] ?? props[`border${side}Radius`] ?? props.borderRadius ?? 0;
    return Math.max(0, Math.min(typeof value === 'string' ? (parseFloat(value) / 100) * width : value, most));
  };
  const outline = new Path2D();
  outline.roundRect(x, y, width, height, [
    radius('TopLeft', 'TopStart'),
    radius('TopRight', 'TopEnd'),
    radius('BottomRight', 'BottomEnd'),
    radius('BottomLeft', 'BottomStart'),
  ]);
  return outline;
}

function paintGround(ctx: SKRSContext2D, { name, props }: View, box: Frame, outline: Path2D): void {
  for (const shadow of Array.isArray(props.boxShadow) ? props.boxShadow : []) {
    ctx.save();
    ctx.shadowColor = colour(shadow.color, 'rgba(0,0,0,0.2)');
    ctx.shadowBlur = shadow.blurRadius ?? 0;
    ctx.shadowOffsetX = shadow.offsetX ?? 0;
    ctx.shadowOffsetY = shadow.offsetY ?? 0;
    ctx.fillStyle = '#fff';
    ctx.fill(outline);
    ctx.restore();
  }
  if (props.backgroundColor) {
    ctx.fillStyle = colour(props.backgroundColor);
    ctx.fill(outline);
  }
  if (!/LinearGradient/.test(name) || !Array.isArray(props.colors)) return;
  const point = ([across, down]: number[]) => [box.x + across! * box.width, box.y + down! * box.height] as const;
  const gradient = ctx.createLinearGradient(
    ...point(props.startPoint ?? [0.5, 0]),
    ...point(props.endPoint ?? [0.5, 1]),
  );
  props.colors.forEach((stop: number, place: number) =>
    gradient.addColorStop(props.locations?.[place] ?? place / Math.max(1, props.colors.length - 1), colour(stop)),
  );
  ctx.fillStyle = gradient;
  ctx.fill(outline);
}

const SIDES = ['Top', 'Right', 'Bottom', 'Left'] as const;

function paintBorders(ctx: SKRSContext2D, props: Style, { x, y, width, height }: Frame): void {
  const widths = SIDES.map((side) => props[`border${side}Width`] ?? props.borderWidth ?? 0);
  if (!widths.some(Boolean)) return;
  if (new Set(widths).size === 1) {
    const [thick] = widths;
    ctx.strokeStyle = colour(props.borderColor ?? props.borderBottomColor ?? props.borderTopColor, '#000');
    ctx.lineWidth = thick;
    const middle = { x: x + thick / 2, y: y + thick / 2, width: width - thick, height: height - thick };
    ctx.stroke(outlineOf(middle, props));
    return;
  }
  const lines = [
    [x, y, x + width, y],
    [x + width, y, x + width, y + height],
    [x, y + height, x + width, y + height],
    [x, y, x, y + height],
  ] as const;
  SIDES.forEach((side, place) => {
    if (!widths[place]) return;
    const [fromX, fromY, toX, toY] = lines[place]!;
    ctx.strokeStyle = colour(props[`border${side}Color`] ?? props.borderColor, '#000');
    ctx.lineWidth = widths[place];
    ctx.beginPath();
    ctx.moveTo(fromX, fromY);
    ctx.lineTo(toX, toY);
    ctx.stroke();
  });
}

function paintText(ctx: SKRSContext2D, { view, inside, paragraph }: Placed, box: Frame, os: Screen['os']): void {
  const { name, props } = view;
  const isTyped = /TextInput/.test(name);
  if (!paragraph || (isTyped && !props.text && !props.value && !props.placeholder && view.children.length === 0))
    return;
  const isCentred = isTyped
    ? !props.multiline || props.textAlignVertical === 'center'
    : os === 'android' && props.textAlignVertical === 'center';
  const top = box.y + inside.y + (isCentred ? Math.max(0, (inside.height - paragraph.height) / 2) : 0);
  for (const line of paragraph.lines) {
    const align = props.textAlign ?? line.parts[0]?.style.textAlign;
    const spare = Math.max(0, inside.width - line.width);
    let x = box.x + inside.x + (align === 'center' ? spare / 2 : align === 'right' ? spare : 0);
    const y = top + line.top + line.baseline;
    for (const { text, style, width } of line.parts) {
      if (style.view) {
        const size = { width: style.view.props.width ?? 0, height: style.view.props.height ?? 0 };
        ctx.save();
        ctx.translate(x, y - size.height);
        ctx.transform(...transformOf(style.view.props.transform, size));
        if (/Image/.test(style.view.name)) paintPicture(ctx, style.view, { x: 0, y: 0, ...size });
        ctx.restore();
      } else {
        ctx.font = fontOf(style, os).css;
        ctx.letterSpacing = `${style.letterSpacing ?? 0}px`;
        ctx.fillStyle = colour(style.color, '#000');
        ctx.fillText(text, x, y);
        if (style.textDecorationLine === 'underline') ctx.fillRect(x, y + 1.5, width, 1);
        if (style.textDecorationLine === 'line-through') ctx.fillRect(x, y - 0.3 * style.fontSize, width, 1);
      }
      x += width;
    }
  }
}

const PLAIN: [kind: RegExp, colour: string, name: string][] = [
  [/MapView|AIRMap$|AIRGoogleMap$/, '#dfe9df', 'map'],
  [/Camera/, '#333', 'camera'],
  [/WebView/, '#eef', 'web page'],
  [/LottieAnimation/, 'rgba(160,160,220,0.12)', ''],
];

/** Red bands are the bars of the system. */
export async function paint(placed: Placed[], screen: Screen, keyboard: number, load: Load): Promise<Canvas> {
  const { os, width, height, insets } = screen;
  await loadPictures(placed, load);
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext('2d');
  ctx.fillStyle = '#fff';
  ctx.fillRect(0, 0, width, height);

  for (const spot of spotsOf(placed)) {
    const { one, opacity } = spot;
    const { view, frame, paragraph } = one;
    const { props, name } = view;
    const box = { x: 0, y: 0, width: frame.width, height: frame.height };
    const outline = outlineOf(box, props);
    ctx.save();
    for (const outer of chainOf(spot.parent).reverse()) {
      if (!isClipping(outer.one.view)) continue;
      const { width, height } = outer.one.frame;
      ctx.setTransform(...outer.matrix);
      ctx.clip(outlineOf({ x: 0, y: 0, width, height }, outer.one.view.props));
    }
    ctx.setTransform(...spot.matrix);
    ctx.globalAlpha = opacity;
    paintGround(ctx, view, box, outline);
    const plain = PLAIN.find(([kind]) => kind.test(name));
    if (plain) {
      ctx.fillStyle = plain[1];
      ctx.fill(outline);
      ctx.fillStyle = '#888';
      ctx.font = '12px P400';
      ctx.fillText(plain[2], 8, box.height / 2);
    }
    paintBorders(ctx, props, box);
    if (isClipping(view) && !paragraph) ctx.clip(outline);
    if (/Image/.test(name)) paintPicture(ctx, view, box);
    if (/SvgView/.test(name)) paintDrawing(ctx, view, box);
    paintText(ctx, one, box, os);
    ctx.restore();
  }

  ctx.fillStyle = 'rgba(255,0,0,0.08)';
  ctx.fillRect(0, 0, width, insets.top);
  ctx.fillRect(0, height - insets.bottom, width, insets.bottom);
  if (keyboard) {
    ctx.fillStyle = 'rgba(190,195,205,0.95)';
    ctx.fillRect(0, height - keyboard, width, keyboard);
    ctx.fillStyle = '#555';
    ctx.font = '14px P400';
    ctx.fillText('keyboard', width / 2 - 30, height - keyboard / 2);
  }
  return canvas;
}
