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

/** Screen readers read it out when it appears, and again with other words. An iPhone's has to be told. */
export function Alert({ words, style, children }: Props) {
  const spoken = markupWords(words ?? '').trim();
  useEffect(() => {
    // The page that comes or goes at the same time would cut it short.
    if (Platform.OS === 'ios' && spoken) {
      AccessibilityInfo.announceForAccessibilityWithOptions(spoken, { priority: 'high' });
    }
  }, [spoken]);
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
