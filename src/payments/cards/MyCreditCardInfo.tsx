/*
 * Shows the single card number kept in the user store, or a button to add one, and lets the rider
 * delete it after a question. The component keeps no state of its own: `render` reads the store,
 * and the registrations made on mounting redraw it when the store changes. A confirmed deletion
 * goes through `change`, which gets a way to ask the account whether the card is gone, and its
 * outcome either clears the stored number or is told as a failure.
 */
import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { askAccount, GetAccountInfo } from '../../account/accountFunctions';
import { DELETE_CREDIT_CARD } from '../../api/accountRequests';
import type { Account } from '../../api/answers';
import { change } from '../../api/certain';
import { tellChange } from '../../api/failureText';
import type { Outcome } from '../../api/outcome';
import { cleanUpAll } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { systemWeights } from '../../foundation/looks/styles';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { GetUserDataStoreField, SetUserDataStoreField } from '../../foundation/user/store';
import { isValidString } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowPopupMessageBox } from '../../script/view/messageBoxes';
import { RegisterCreditCard } from './register';

type Props = { navigation?: Navigation; onRegistered?: (cardNumber: string) => void };

const button = (name: string) => APP_TEXT('APP_COMMON', 'BUTTON', name);
const card = (name: string) => APP_TEXT('APP_COMMON', 'CREDIT_CARD', name);

/**
 * Takes the outcome from both the callback and the promise of `change`, so it may run more than
 * once for one deletion. The number is cleared first, so the card disappears without waiting for
 * the account to be read.
 */
function showDeletion(outcome: Outcome<unknown>): void {
  if (outcome.kind === 'done') {
    SetUserDataStoreField('card_num', null, true);
    // Another card may have taken its place.
    GetAccountInfo();
  } else tellChange('CHANGE', outcome);
}

/**
 * The number is remembered before the request goes out, because success is judged against it: if
 * the account names another number or none, the deletion has happened, even if its answer was
 * lost. Returns true at once and leaves the outcome to `showDeletion`.
 */
const deleteCard = (): true => {
  const deleted = GetUserDataStoreField('card_num');
  const isDone = (account: Account) => account.card_num !== deleted;
  void change(DELETE_CREDIT_CARD, { ask: askAccount, isDone }, showDeletion).then(showDeletion);
  return true;
};

/** The account's one card, for riders whose account knows no list of payment methods. */
export class MyCreditCardInfo extends SafeMountComponent<Props> {
  static componentName = 'MyCreditCardInfo';

  /**
   * Returns the joined clean-up of both registrations. Without them a deleted card would stay on
   * the screen, since nothing in props or state changes with it.
   */
  didMount = () =>
    cleanUpAll([
      RegisterItemPresenter({ reference: this, itemKey: 'card_num', componentName: 'MyCreditCardInfo_card_num' }),
      // A newly read account may name another card.
      RegisterItemPresenter({ reference: this, itemKey: 'UserDataStore' }),
    ]);

  /**
   * The props are read at the press, so the registration gets the current callback.
   */
  private register = (): void => {
    const { navigation, onRegistered } = this.props;
    RegisterCreditCard({ navigation, onRegistered });
  };

  private askToDelete = (): void => {
    ShowPopupMessageBox(this.props.navigation, {
      title: card('DELETE_CARD_TITLE'),
      tltleStyle: styles.question,
      message: card('DELETE_CARD_DESCRIPTION'),
      messageStyle: styles.explanation,
      leftButtonText: button('NO'),
      leftButtonColor: APP_COLOR.KIVOTER.GREY[700],
      // Declining changes nothing. Only the other button starts the deletion.
      leftButtonFn: () => true,
      rightButtonText: button('DELETE'),
      rightButtonFn: deleteCard,
    });
  };

  render(): ReactNode {
    const number = GetUserDataStoreField('card_num');
    // Both faces of the card share this height, so the layout keeps its size when a card is added
    // or deleted. A screen 400 wide gives 232.
    const height = GetScreenSize().width * 0.58;
    // Covers null, which is what a deletion leaves behind, and leads back to the button for adding
    // a card.
    if (!isValidString(number)) {
      return (
        <Touchable
          role="button"
          style={[styles.card, styles.empty, { height }]}
          onPress={() => ButtonPress(this.register)}
        >
          {RenderVectorIcon({ vectorIconNames: { materialIconName: 'add' }, iconSize: 48 })}
          <StyledText>{button('REGISTER_CARD')}</StyledText>
        </Touchable>
      );
    }
    // Of the number only the last four characters are drawn: 4111111111113333 ends in 3333 behind
    // three groups of dots. The dots are the same for any number and are hidden from screen
    // readers.
    return (
      <ScrollView>
        <StyledText style={styles.note}>{APP_TEXT('APP_COMMON', 'MESSAGE', 'AUTO_PAY_WHEN_END_RIDING')}</StyledText>
        <View style={[styles.card, styles.full, { height }]}>
          {[0, 1, 2].map((group) => (
            <StyledText key={group} aria-hidden style={[styles.digits, styles.dots]}>
              ●●●●
            </StyledText>
          ))}
          <StyledText style={styles.digits}>{number.slice(-4)}</StyledText>
        </View>
        <Touchable role="button" style={styles.delete} onPress={() => ButtonPress(this.askToDelete)}>
          <StyledText style={styles.deleteText}>{button('DELETE')}</StyledText>
        </Touchable>
      </ScrollView>
    );
  }
}

/**
 * `dots` is laid over `digits` and replaces its font size of 18, with 20 on iOS and 13 elsewhere.
 * Weight, colour and letter spacing stay those of the digits.
 */
const styles = StyleSheet.create({
  note: { textAlign: 'center', paddingTop: 16, paddingHorizontal: 20 },
  card: { margin: 20, borderRadius: 16, alignItems: 'center' },
  empty: { justifyContent: 'center', gap: 8, backgroundColor: '#dddddd' },
  full: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    backgroundColor: '#4487f3',
    boxShadow: '0px 4px 12px #00000033',
  },
  digits: { ...systemWeights.bold, color: APP_COLOR.appWhite, fontSize: 18, letterSpacing: 2.5 },
  dots: { fontSize: Platform.OS === 'ios' ? 20 : 13 },
  delete: { alignSelf: 'center', padding: 12 },
  deleteText: { color: APP_COLOR.appRed, fontSize: 16 },
  explanation: { marginTop: 4 },
  question: { fontSize: 18, lineHeight: 26 },
});
