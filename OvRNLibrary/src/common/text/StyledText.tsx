import { Fragment, isValidElement, type ReactNode } from 'react';
import { Image, Platform, Text, View, type ImageSourcePropType, type ImageStyle } from 'react-native';
import { isRecord, isValidString, parseJson } from '../../../../src/foundation/values';
import { ButtonPress } from '../base/press';
import { toolkitHost } from '../base/host';
import { pressedByKey } from '../base/keys';
import { EscapeMarkup, markupPieces, type MarkupPiece } from './markup';
import { OvText, type OvTextProps } from './OvText';
import { RenderVectorIcon } from './icons';

export type StyledTextProps = OvTextProps & {
  /** Gets the address and the text of a pressed run. Without it the address opens inside the app. */
  onPressLink?: (address: string, runText: string) => void;
};

/** A text with coloured, sized and weighted runs, links, and pictures and glyphs between the words. */
export function StyledText({ children, onPressLink, ...props }: StyledTextProps): ReactNode {
  const drawn = drawChildren(children, onPressLink);
  // An iPhone's screen reader would stop at a text of nothing.
  const isEmpty = Array.isArray(drawn) && drawn.length === 0;
  return (
    <OvText {...(isEmpty && { accessible: false })} {...props}>
      {drawn}
    </OvText>
  );
}

const isText = (child: unknown) => typeof child === 'string' || typeof child === 'number';

/**
 * JSX such as `{count} km` arrives as a list of texts, which are read as one. Whatever else came out of a message of the
 * server or a script and cannot be drawn is left out: it would take the whole screen with it.
 */
function drawChildren(children: ReactNode, onPressLink: StyledTextProps['onPressLink']): ReactNode {
  const parts = ([children] as unknown[]).flat(Infinity).filter((part) => isText(part) || isValidElement(part));
  if (parts.every(isText)) return drawText(parts.join(''), onPressLink);
  return parts.map((part, index) => (
    // A part is its place.
    <Fragment key={index}>{isText(part) ? drawText(String(part), onPressLink) : (part as ReactNode)}</Fragment>
  ));
}

function drawText(text: string, onPressLink: StyledTextProps['onPressLink']): ReactNode {
  const pieces = markupPieces(text);
  if (pieces.length === 1 && !pieces[0].style && isPlain(pieces[0])) return pieces[0].text;
  return pieces.map((piece, index) => (
    // Pieces have no identity beyond their place.
    <Fragment key={index}>{drawPiece(piece, onPressLink)}</Fragment>
  ));
}

/** A picture stands on the line instead of beside its letters, and phones pass over its margins. */
const IN_LINE: ImageStyle =
  Platform.OS === 'web' ? ({ verticalAlign: 'middle' } as ImageStyle) : { transform: [{ translateY: '15%' }] };

const isPlain = ({ link, image, glyph }: MarkupPiece) => link === undefined && !image && !glyph;

function drawPiece(piece: MarkupPiece, onPressLink: StyledTextProps['onPressLink']): ReactNode {
  const { text, style, link, image, glyph } = piece;
  if (image) {
    const source = pictureSource(text);
    if (!source) return null;
    const { marginLeft: gap } = (style ?? {}) as ImageStyle;
    return (
      <>
        {Platform.OS !== 'web' && typeof gap === 'number' && <View style={{ width: gap, height: 1 }} />}
        <Image source={source} style={[IN_LINE, { width: image, height: image }, style as ImageStyle]} />
      </>
    );
  }
  if (glyph) {
    return RenderVectorIcon({ vectorIconNames: { customIconName: text }, iconSize: glyph, iconStyle: style });
  }
  if (link !== undefined) {
    const open =
      onPressLink ??
      // What the run left as it stands would be read as markup in the title.
      ((url: string, words: string) => void toolkitHost.openWebPage({ url, title: EscapeMarkup(words) }));
    const press = () => ButtonPress(open, link, text);
    return (
      <Text role="link" style={style} onPress={press} {...pressedByKey('Enter', press)}>
        {text}
      </Text>
    );
  }
  return style ? <Text style={style}>{text}</Text> : text;
}

/**
 * A remote picture stands in the text as {"uri": address}. A packaged one, written into a text, is a number on phones
 * and its path in the browser.
 */
function pictureSource(text: string): ImageSourcePropType | undefined {
  const source = parseJson(text);
  if (typeof source === 'number') return source;
  if (isRecord(source) && isValidString(source.uri)) return { uri: source.uri };
  return text.startsWith('/') ? { uri: text } : undefined;
}
