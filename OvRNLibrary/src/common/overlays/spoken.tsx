import { useEffect, type ReactNode } from 'react';
import { AccessibilityInfo, Platform, View, type StyleProp, type ViewStyle } from 'react-native';
import { markupWords } from '../text/markup';

const SPOKEN = { role: 'alert', 'aria-live': 'assertive', accessible: true } as const;

type Props = {
  /** What has just happened. Without words it is a view like any other. */
  words?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

let justSaid: string | undefined;

/** Whatever shows the same words on a covered page is silent. */
function readOut(words: string): void {
  if (Platform.OS !== 'ios' || !words || words === justSaid) return;
  justSaid = words;
  setTimeout(() => (justSaid = undefined), 0);
  // The page that comes or goes at the same time would cut it short.
  AccessibilityInfo.announceForAccessibilityWithOptions(words, { priority: 'high' });
}

/** Of a live part of the screen an iPhone's screen reader has to be told. The others notice by themselves. */
export function useReadOut(words = ''): string {
  const spoken = markupWords(words).trim();
  useEffect(() => readOut(spoken), [spoken]);
  return spoken;
}

/** Screen readers read it out when it appears, and again with other words. */
export function Alert({ words, style, children }: Props) {
  const spoken = useReadOut(words);
  return (
    <View {...(spoken && SPOKEN)} style={style}>
      {children}
    </View>
  );
}

const LIVE = Platform.OS === 'android' && ({ accessibilityLiveRegion: 'polite' } as const);

/** The words of a message that opens over a page. Other systems lead the screen reader there, Android's has to read them out. */
export function OpeningWords({ children }: { children: ReactNode }) {
  return (
    <View collapsable={false} {...LIVE}>
      {children}
    </View>
  );
}
