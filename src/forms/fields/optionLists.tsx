import { Fragment, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type DimensionValue } from 'react-native';
import { ShowColorButton, type ColorButtonProps } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { systemWeights } from '../../foundation/looks/styles';
import { isValidString } from '../../foundation/values';
import type { Option, ValueSelector } from './ChoiceField';

type Choose = (option: Option) => void;

/** Six options fit before the list scrolls. */
const SIX_OPTIONS = 336;

const drawOptions = (options: Option[] | undefined, choose: Choose, look: ColorButtonProps = {}): ReactNode =>
  options?.map((option, index) => {
    const key = `OptionItem_${index}`;
    return (
      <Fragment key={key}>
        {ShowColorButton({
          key,
          text: option.title,
          buttonHeight: 56,
          onButtonPress: () => choose(option),
          ...look,
          buttonStyle: [{ justifyContent: 'flex-start' }, look.buttonStyle],
          textStyle: [{ fontSize: 20, textAlign: 'left', color: APP_COLOR.appTitleText }, look.textStyle],
        })}
      </Fragment>
    );
  });

/** The sheet that slides in with the options of a field. */
export function renderMenu(title: string | undefined, options: Option[] | undefined, choose: Choose): ReactNode {
  const paddingBottom = Math.max(GetIPhoneXBottomSpace(), 16);
  return (
    <>
      <View style={[styles.header, { height: isValidString(title) ? 64 : 8 }]}>
        {isValidString(title) && <StyledText style={styles.title}>{title}</StyledText>}
      </View>
      <ScrollView
        style={[styles.menu, { maxHeight: SIX_OPTIONS + paddingBottom + 32 }]}
        contentContainerStyle={{ padding: 16, paddingBottom }}
      >
        {drawOptions(options, choose)}
      </ScrollView>
    </>
  );
}

/** How the tooltip layer shows a list right below its field. */
export const DROPDOWN = { withPointer: false, offset: 6, dimView: false, backgroundColor: 'transparent' };

export const renderDropdown = (
  { options, style, itemStyle, textStyle }: ValueSelector,
  width: DimensionValue,
  choose: Choose,
): ReactNode => (
  <ScrollView style={[styles.dropdown, { width }, style]} contentContainerStyle={{ padding: 16 }}>
    {drawOptions(options, choose, { viewStyle: [{ width: '100%' }, itemStyle], textStyle })}
  </ScrollView>
);

const styles = StyleSheet.create({
  header: {
    zIndex: 1,
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    boxShadow: '0 0 3px #00000040',
  },
  title: { fontSize: 18, paddingLeft: 24, ...systemWeights.semibold },
  menu: { flexGrow: 0, backgroundColor: '#FFFFFF' },
  dropdown: {
    maxHeight: 256,
    backgroundColor: '#FFFFFF',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: APP_COLOR.KIVOTER.GREY[500],
    overflow: 'hidden',
  },
});
