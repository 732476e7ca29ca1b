import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { Badge } from '../images/Badge';
import { COMMON_COLOR } from '../style/palette';
import { cellDescriptionText, sectionHeaderStyle, Small1Text } from '../style/textStyles';
import { StyledText } from '../text/StyledText';

export const DEFAULT_CELL_HEIGHT = 48;

export type CustomCellOptions = {
  header?: ReactNode;
  style?: StyleProp<ViewStyle>;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  /** Draws the description in place of the text. */
  descriptionRender?: () => ReactNode;
  footer?: ReactNode;
};

/** The content of a table cell: its title, and at the other end what there is to say about it. */
export function ShowCustomCell(options: CustomCellOptions): ReactNode {
  const { header, style, title, titleStyle, description, descriptionStyle, descriptionRender, footer } = options;
  return (
    <View style={[styles.content, style]}>
      {header}
      {title ? ShowCellTitle(title, titleStyle) : null}
      {descriptionRender ? descriptionRender() : description ? ShowDescription(description, descriptionStyle) : null}
      {footer}
    </View>
  );
}

export function ShowCellTitle(title: string, style?: StyleProp<TextStyle>): ReactNode {
  return (
    <StyledText fontScaling style={[GetCellTitleStyle(), style]}>
      {title}
    </StyledText>
  );
}

export function ShowDescription(text: string, style?: StyleProp<TextStyle>): ReactNode {
  return (
    <StyledText fontScaling style={[GetCellDescriptionStyle(), style]}>
      {text}
    </StyledText>
  );
}

export const GetCellTitleStyle = (): TextStyle => ({
  fontSize: 16,
  letterSpacing: -0.32,
  color: COMMON_COLOR.appText,
  alignSelf: 'center',
  textAlignVertical: 'center',
  fontWeight: '600',
});

export const GetCellDescriptionStyle = (): TextStyle => ({
  alignSelf: 'center',
  letterSpacing: -0.32,
  ...cellDescriptionText,
  flexGrow: 1,
  flexShrink: 1,
  marginLeft: ScaleSize(8),
  marginRight: ScaleSize(4),
  textAlign: 'right',
});

export function ShowCellBadge(count: number): ReactNode {
  const place: ViewStyle = { position: 'relative', top: 0, marginLeft: ScaleSize(8), marginTop: -ScaleSize(1) };
  return <Badge badgeSize={20} textSize={13} count={count} style={place} />;
}

export function ShowCellRightNumber(count: number): ReactNode {
  if (!(count > 0)) return null;
  const style: TextStyle = {
    color: COMMON_COLOR.cellDetailColor,
    fontWeight: '400',
    marginLeft: 'auto',
    marginRight: ScaleSize(4),
  };
  return <StyledText style={[Small1Text, style]}>{String(count)}</StyledText>;
}

export type SectionHeaderOptions = {
  header?: string;
  style?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<TextStyle>;
  otherControl?: ReactNode;
};

export function CustomSectionHeader({ header, style, headerStyle, otherControl }: SectionHeaderOptions): ReactNode {
  const padding = { padding: ScaleSize(4), paddingBottom: ScaleSize(12) };
  return (
    <View style={[styles.sectionHeader, padding, style]}>
      <StyledText style={[sectionHeaderStyle, headerStyle]}>{header}</StyledText>
      {otherControl}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', paddingVertical: 10 },
  sectionHeader: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
