/*
 * Lays out the invitation page from the one record in its data prop: picture, title and
 * description, invite button, statistics and notice. Parts whose text or list is not valid are
 * left out, except for the picture, which has a substitute in APP_IMAGES. Amounts pass through
 * withCoins, which draws a coin for a capital C. Mounting asks for the deep link document that
 * invite waits for after the press, and invite in turn asks the view whether it is still open
 * before it shares.
 */
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isRecord, isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { deepLinkDocument } from '../../script/engine/deepLinkScripts';
import { invite } from './invitation';
import { withCoins } from './withCoins';

/**
 * Comes from outside the app's types, so render checks each piece before it uses it.
 */
type Props = { data?: AnyRecord };

/** Explains what an invitation brings, and sends one. */
export class InviteFriendsView extends SafeMountComponent<Props> {
  static componentName = 'InviteFriendsView';

  /** It has the previews of invitations, and a browser shares nothing any more some moments after the press. */
  didMount = () => void deepLinkDocument();

  /**
   * Handed to invite as a function, since the answer counts at the moment when the link is ready
   * and not at the press. A rider who has left by then gets no sharing sheet.
   */
  private isOpen = (): boolean => this.isMounted();

  /**
   * The type is the row's key, so two rows of one list must not share it. In the value one C at
   * most becomes a coin, and not the first character: '3,000C' ends in a coin, while 'Coins' stays
   * a word.
   */
  private renderRow = ({ icon, text, type, value }: AnyRecord): ReactNode => {
    // One size for both kinds of icon keeps the labels in line whichever a row has.
    const size = { width: ScaleSize(20), height: ScaleSize(20) };
    return (
      <View key={type} style={[styles.box, styles.row]}>
        {isValidString(icon) ? (
          <PlaceHolderFastImage source={icon} style={size} />
        ) : (
          <Image source={APP_IMAGES.TORVAN_ICON as ImageSourcePropType} style={[styles.icon, size]} />
        )}
        <StyledText style={[styles.label, { fontSize: ScaleSize(14) }]}>{text ?? ''}</StyledText>
        <StyledText style={[styles.value, { fontSize: ScaleSize(15) }]}>
          {withCoins(value, { size: 22, most: 1, from: 1 })}
        </StyledText>
      </View>
    );
  };

  render(): ReactNode {
    const { data } = this.props;
    // Without a record the page stays empty, with no button to press.
    if (!isRecord(data)) return null;
    const { title_img: picture, message = {}, invite_credit_policy: policy } = data;
    // The default in the line above stands in for undefined alone. A message of null gets past it,
    // and taking it apart would throw without this second fallback.
    const { title, description, invite_button: button, invite_stats: stats, notice } = message ?? {};
    // Both pictures get the same box and are fitted into it, so the text below starts at the same
    // height with either.
    const pictureSize = { width: ScaleSize(204), height: ScaleSize(180) };
    return (
      <ScrollView
        style={styles.page}
        contentContainerStyle={[styles.content, { paddingBottom: Math.max(GetIPhoneXBottomSpace(), 20) }]}
      >
        {isValidString(picture) ? (
          <PlaceHolderFastImage source={picture} resizeMode="contain" style={pictureSize} />
        ) : (
          <Image source={APP_IMAGES.INVITE_FRIENDS as ImageSourcePropType} resizeMode="contain" style={pictureSize} />
        )}
        {(isValidString(title) || isValidString(description)) && (
          <View style={[styles.box, styles.description]}>
            {isValidString(title) && (
              <StyledText style={[styles.value, { fontSize: ScaleSize(18) }]}>{title}</StyledText>
            )}
            {isValidString(description) && (
              <StyledText style={[styles.centred, { fontSize: ScaleSize(14), lineHeight: ScaleSize(22) }]}>
                {withCoins(description, { size: 19, most: 2 })}
              </StyledText>
            )}
          </View>
        )}
        {isValidString(button) &&
          ShowColorButton({
            text: button,
            buttonColor: APP_COLOR.appNewGreen,
            buttonHeight: 55,
            viewStyle: styles.button,
            buttonStyle: { borderRadius: 8 },
            textStyle: { color: APP_COLOR.appWhite, ...systemWeights.bold },
            // The policy goes on as it came, undefined included: invite writes it into the link
            // and picks the preview by its credit_invitee.
            onButtonPress: () => invite(policy, this.isOpen),
          })}
        {isValidArray<AnyRecord>(stats?.details) && (
          <>
            <StyledText style={[styles.heading, { fontSize: ScaleSize(16) }]}>{stats.title ?? ''}</StyledText>
            {stats.details.map(this.renderRow)}
          </>
        )}
        {isValidString(notice) && (
          <>
            <StyledText style={[styles.heading, { fontSize: ScaleSize(16) }]}>
              {APP_TEXT('APP_COMMON', 'MESSAGE', 'INVITE_ANNOUNCEMENT_TITLE')}
            </StyledText>
            <StyledText style={[styles.notice, { fontSize: ScaleSize(12), lineHeight: ScaleSize(18) }]}>
              {notice}
            </StyledText>
          </>
        )}
      </ScrollView>
    );
  }
}

/**
 * The value style colours the title as well as the amounts in the rows, so a change to it shows in
 * both places. The border in icon is for the substitute picture alone.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appWhite },
  content: { alignItems: 'center', padding: 20, gap: 12 },
  box: { alignSelf: 'stretch', borderRadius: 8, padding: 16, backgroundColor: APP_COLOR.appLGBackground },
  description: { alignItems: 'center', gap: 8 },
  centred: { textAlign: 'center' },
  button: { alignSelf: 'stretch', flexGrow: 0 },
  heading: { alignSelf: 'flex-start', marginTop: 12, ...systemWeights.bold },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { borderRadius: 6, borderWidth: 1, borderColor: APP_COLOR.lightBorder },
  label: { flex: 1 },
  value: { color: APP_COLOR.appNewGreen, ...systemWeights.bold },
  notice: { alignSelf: 'stretch', color: APP_COLOR.appLightText },
});
