import { cloneElement, isValidElement, useState, type ReactElement, type ReactNode } from 'react';
import {
  Image,
  StyleSheet,
  View,
  type DimensionValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { drawGuarded } from '../../../OvRNLibrary/src/common/base/DrawingGuard';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { RenderVectorIcon, VectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isValidFunction, isValidString, type AnyRecord } from '../../foundation/values';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import type { PaymentMethodVO } from '../records';

const { GREEN, GREY, BLACK, WHITE } = APP_COLOR.KIVOTER;

const hasText = (text: unknown): text is string => isValidString(text) && text.trim() !== '';

type SpaceProps = { width?: DimensionValue; height?: DimensionValue; flex?: number };

export class Space extends SafeMountComponent<SpaceProps> {
  static componentName = 'Space';

  render(): ReactNode {
    return <View style={this.props} />;
  }
}

type ListProps = {
  methods: PaymentMethodVO[];
  renderHeader: (methods: PaymentMethodVO[]) => ReactNode;
  renderItem: (method: PaymentMethodVO, index: number) => ReactNode;
  keyExtractor?: (method: PaymentMethodVO, index: number) => string;
  children?: ReactNode;
};

const keyOf = ({ id, vendorCode }: PaymentMethodVO) => `payment-method--${id ?? vendorCode}`;

/** A panel with a title and one row for each method. */
export class PaymentMethodList extends SafeMountComponent<ListProps> {
  static componentName = 'PaymentMethodList';

  render(): ReactNode {
    const { methods, renderHeader, renderItem, keyExtractor = keyOf, children } = this.props;
    return (
      <View style={styles.panel}>
        {renderHeader(methods)}
        {children}
        {methods.map((method, index) => drawGuarded(keyExtractor(method, index), () => renderItem(method, index)))}
        <Space height={ScaleSize(16)} />
      </View>
    );
  }
}

type HeaderProps = { title: string; titleSuffix?: string; description?: string };

export function PaymentMethodListHeader({ title, titleSuffix, description }: HeaderProps) {
  return (
    <View style={[styles.header, { paddingVertical: ScaleSize(16) }]}>
      <View style={styles.titleLine}>
        <StyledText style={[styles.heading, { fontSize: ScaleSize(20) }]}>{title}</StyledText>
        {hasText(titleSuffix) && (
          <StyledText style={[styles.grey, { fontSize: ScaleSize(16), marginLeft: ScaleSize(4) }]}>
            {titleSuffix}
          </StyledText>
        )}
      </View>
      {hasText(description) && (
        <StyledText style={[styles.grey, { fontSize: ScaleSize(14), marginTop: ScaleSize(4) }]}>
          {description}
        </StyledText>
      )}
    </View>
  );
}

type Source = { uri: string } | 'ADD_NEW_PAYMENT_METHOD' | undefined;

export const interpolatePaymentMethodVendorImage = ({ vendorImageURL }: PaymentMethodVO): Source =>
  isValidString(vendorImageURL) ? { uri: vendorImageURL } : undefined;

export const PaymentMethodVendorIconPlaceholder = ({ size = 20 }: { size?: number }) => (
  <View style={[styles.icon, { backgroundColor: GREY[300] }]}>
    {RenderVectorIcon({
      vectorIconNames: { materialCommunityIconName: 'credit-card-outline' },
      iconStyle: { fontSize: size - ScaleSize(12), color: GREY[700] },
    })}
  </View>
);

export const PaymentMethodVendorIconAdd = () => (
  <View style={[styles.icon, { backgroundColor: GREEN[200] }]}>
    <View style={styles.bar} />
    <View style={[styles.bar, { transform: [{ rotate: '90deg' }] }]} />
  </View>
);

export function PaymentMethodVendorIcon({ source, size = 36 }: { source?: Source; size?: number }) {
  const length = ScaleSize(size);
  const picture = typeof source === 'object' ? source.uri : undefined;
  const [lost, setLost] = useState<string>();
  const isLost = picture !== undefined && picture === lost;
  return (
    <View style={[styles.vendor, { width: length, height: length, borderRadius: length / 2 }]}>
      {(!source || isLost) && <PaymentMethodVendorIconPlaceholder size={length * 0.8} />}
      {source === 'ADD_NEW_PAYMENT_METHOD' && <PaymentMethodVendorIconAdd />}
      {picture !== undefined && !isLost && (
        <Image source={{ uri: picture }} resizeMode="cover" style={styles.icon} onError={() => setLost(picture)} />
      )}
    </View>
  );
}

type Suffix = ReactElement<{ style?: StyleProp<TextStyle> }>;
type TitleProps = { content?: ReactNode; size?: number; suffix?: Suffix | Suffix[] };

/** The suffixes are as large as the text beside them, unless they have a size of their own. */
export function PaymentMethodListItemTitle({ content, size = 14, suffix }: TitleProps) {
  const suffixes = [suffix ?? []].flat();
  if (typeof content !== 'string') return <View style={styles.titleLine}>{content}</View>;
  return (
    <View style={styles.titleLine}>
      <StyledText numberOfLines={1} style={[styles.title, { fontSize: ScaleSize(size) }]}>
        {content}
      </StyledText>
      {suffixes.length > 0 && <Space width={ScaleSize(4)} />}
      {suffixes.map((one) => cloneElement(one, { style: [{ fontSize: ScaleSize(size) }, one.props.style] }))}
    </View>
  );
}

const isElements = (child: unknown): child is ReactElement | ReactElement[] =>
  Array.isArray(child) ? child.every((one) => isValidElement(one)) : isValidElement(child);

/** What stands at the end of a row: elements, or nodes of a script. */
export function renderPaymentMethodListItemChild(
  child: unknown,
  style: StyleProp<ViewStyle> = styles.atEnd,
): ReactNode {
  if (!child || (Array.isArray(child) && child.length === 0)) return null;
  if (isElements(child)) return <View style={[styles.trailing, style]}>{child}</View>;
  return <DynamicComponentView scripts={child} style={[styles.trailing, style]} />;
}

type ItemProps = {
  source?: Source;
  title: ReactNode;
  titleSuffix?: TitleProps['suffix'];
  description?: string;
  children?: unknown;
  appFunction?: { functionName: string; props?: AnyRecord; nextActions?: unknown };
  onPress?: () => void;
  titleSize?: number;
  descriptionSize?: number;
  iconSize?: number;
};

export function PaymentMethodListItem(props: ItemProps) {
  const { source, title, titleSuffix, description, children, appFunction, onPress } = props;
  const { titleSize = 14, descriptionSize = 12, iconSize = 36 } = props;
  const canPress = Boolean(appFunction) || isValidFunction(onPress);
  const press = () => {
    if (appFunction) ExcuteAppFunction(appFunction.functionName, appFunction.props, appFunction.nextActions);
    ExcuteFunction(onPress);
  };
  const framed = isValidElement(children)
    ? [<Space key="before" width={ScaleSize(12)} />, children, <Space key="after" width={ScaleSize(16)} />]
    : children;
  const contentStyle = [styles.content, !children && styles.toEdge];
  const content = (
    <>
      <PaymentMethodVendorIcon source={source} size={iconSize} />
      <Space width={ScaleSize(12)} />
      <View style={styles.texts}>
        <PaymentMethodListItemTitle content={title} size={titleSize} suffix={titleSuffix} />
        {hasText(description) && (
          <StyledText
            numberOfLines={1}
            style={[styles.grey, { fontSize: ScaleSize(descriptionSize), marginTop: ScaleSize(4) }]}
          >
            {description}
          </StyledText>
        )}
      </View>
    </>
  );
  return (
    <View style={[styles.row, { minHeight: ScaleSize(60) }]}>
      {canPress ? (
        // A row that can be typed into must not be a button for the keyboard and for screen readers.
        <Touchable
          role={isValidElement(title) ? undefined : 'button'}
          onPress={() => ButtonPress(press)}
          style={contentStyle}
        >
          {content}
        </Touchable>
      ) : (
        <View style={contentStyle}>{content}</View>
      )}
      {renderPaymentMethodListItemChild(framed)}
    </View>
  );
}

type Shades = Record<number, string>;

export function PaymentMethodListItemSuffix__Badge({
  variant = 'GREEN',
  text = '',
}: {
  variant?: string;
  text?: string;
}) {
  if (!hasText(text)) return null;
  const groups = APP_COLOR.KIVOTER as unknown as Record<string, Shades | undefined>;
  const shades = groups[variant] ?? GREEN;
  return (
    <StyledText
      style={[styles.badge, { fontSize: ScaleSize(12), color: shades[200], backgroundColor: `${shades[100]}20` }]}
    >
      {text.trim()}
    </StyledText>
  );
}

export const glyph = (name: string, color: string, spoken: string) => (
  <VectorIcon
    key={name}
    iconNames={{ materialCommunityIconName: name }}
    style={{ color }}
    otherProps={{ role: 'img', 'aria-label': spoken, 'aria-hidden': false }}
  />
);

const styles = StyleSheet.create({
  panel: { backgroundColor: WHITE, paddingLeft: 20 },
  header: { backgroundColor: WHITE, paddingRight: 20 },
  titleLine: { flexDirection: 'row', alignItems: 'center' },
  heading: { ...systemWeights.bold, color: BLACK },
  grey: { color: GREY[800] },
  row: { flexDirection: 'row', alignItems: 'center' },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingVertical: 8 },
  toEdge: { paddingRight: 20 },
  texts: { flex: 1 },
  title: { flexShrink: 1, fontWeight: '500', color: BLACK },
  trailing: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  atEnd: { marginLeft: 'auto' },
  vendor: { backgroundColor: WHITE, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  icon: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  bar: { position: 'absolute', width: 1.8, height: 18.58, backgroundColor: WHITE },
  badge: { ...systemWeights.bold, borderRadius: 8, overflow: 'hidden', paddingHorizontal: 8, paddingVertical: 4 },
});
