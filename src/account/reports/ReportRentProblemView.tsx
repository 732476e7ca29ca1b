/*
 * Reports trouble with starting or ending a rental, two cases that share one form. The type chosen
 * at the top decides whether the rider is asked for a cause or for the minutes really ridden, and
 * which placeholder the reason shows. Sections redraw separately, so a change of type has to name
 * those that depend on it. On submit the base form finds the location and calls send, which builds
 * the request from all values.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { OvTextHolderInput, type RenderCharOptions } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { GET_REPORT_PROBLEM_RESULT_LIST, REPORT_RENT_PROBLEM } from '../../api/noticeRequests';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { isValidObject, type AnyRecord, type Location } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { Choice, Choices } from './controls';
import { rentProblemRequest } from './requests';
import { RideReportForm, rideFields } from './RideReportForm';

const TYPE = 'SELECT_RENT_PROBLEM_TYPE';
const CAUSE = 'SELECT_RENT_PROBLEM_DETAIL_TYPE';
const MINUTES = 'TYPE_RENT_PROBLEM_REAL_RIDING_TIME';
const REASON = 'TYPE_RENT_PROBLEM_REASON';

/**
 * The type is what the form stores and compares, the name only finds the button's text. isRenting
 * tests for 'riding', so that word must stay the same here, there and in the initial value.
 */
const TYPES = [
  { type: 'riding', name: 'CANT_RENT' },
  { type: 'return', name: 'CANT_RETURN' },
];
/**
 * These numbers are stored as the cause and also pick its label from the BROKEN_PART texts. A new
 * one needs a text there, since renderCause searches the label for a line break.
 */
const rentProblemValues = [15, 16, 17];

const message = (name: string) => APP_TEXT('CS', 'MESSAGE', name);
const always = () => true;

/**
 * Draws one character of the minutes. The cursor is positioned absolutely, so its coming and going
 * does not shift the digits.
 */
const renderDigit = ({ curChar, cursor, isPlaceholder }: RenderCharOptions): ReactNode => (
  <View style={styles.digit}>
    <StyledText style={{ fontSize: 24, color: isPlaceholder ? APP_COLOR.appPlaceholderText : APP_COLOR.appText }}>
      {curChar}
    </StyledText>
    {cursor && <View style={styles.cursor}>{cursor}</View>}
  </View>
);

/** A vehicle that cannot be rented, or one that cannot be given back. */
export class ReportRentProblemView extends RideReportForm {
  static componentName = 'ReportRentProblemView';

  protected readonly finished = {
    text: 'FINISHED_REPORT_RENT_PROBLEM',
    menuKey: 'CS_ReportProblemResult',
    list: GET_REPORT_PROBLEM_RESULT_LIST,
  };
  /**
   * The props of this form bring no vehicle, hence the fixed false. It must be set before
   * allFields, which reads it during initialisation.
   */
  private readonly common = rideFields(false);

  protected readonly allFields = {
    [TYPE]: { value: 'riding', isValid: always },
    SELECT_ORDER_OR_VIHICLE: this.common.vehicle,
    [CAUSE]: { title: message(CAUSE), isValid: isValidObject },
    [MINUTES]: { title: message(MINUTES), value: 0, isValid: (minutes: unknown) => Number(minutes) > 0 },
    [REASON]: { title: message(REASON), value: '', isValid: always },
    CHECK_REFUND: this.common.refund,
    SUBMIT_BUTTON: {
      title: APP_TEXT('APP_COMMON', 'BUTTON', 'SUBMIT'),
      value: false,
      // Only the question on display counts: the cause when renting, the minutes when returning.
      // Asking for both would block the button over a section the rider cannot see.
      isValid: () => this.isValid('SELECT_ORDER_OR_VIHICLE', this.isRenting ? CAUSE : MINUTES),
    },
  };

  /**
   * Read afresh at each drawing and each check, so there is no second copy of the type to keep in
   * step.
   */
  private get isRenting(): boolean {
    return this.valueOf(TYPE) === 'riding';
  }

  protected send(location: Location | undefined, callbacks: AnyRecord): Promise<unknown> {
    return REPORT_RENT_PROBLEM({ ...rentProblemRequest(this.values, this.subject, location), ...callbacks });
  }

  private renderTypes = (): ReactNode => (
    <Choices>
      {TYPES.map(({ type, name }) => (
        <Choice
          key={type}
          text={APP_TEXT('CS', 'BUTTON', name)}
          isChosen={this.valueOf(TYPE) === type}
          onPress={() => this.change(TYPE, type, CAUSE, MINUTES, REASON)}
        />
      ))}
    </Choices>
  );

  private renderCause = (cause: number): ReactNode => {
    const isChosen = this.valueOf(CAUSE) === cause;
    // A label with a line break is aligned to the top, which keeps the radio icon beside its first
    // line instead of between the two.
    const name: string = APP_TEXT('CS', 'BROKEN_PART', cause);
    return (
      <Touchable
        key={cause}
        role="radio"
        aria-checked={isChosen}
        onPress={() => ButtonPress(() => this.change(CAUSE, cause))}
        style={[styles.cause, name.includes('\n') && styles.topAligned]}
      >
        {RenderVectorIcon({
          vectorIconNames: { materialIconName: isChosen ? 'radio-button-on' : 'radio-button-off' },
          iconSize: 22,
          iconStyle: { color: isChosen ? APP_COLOR.KIVOTER.GREEN[300] : APP_COLOR.KIVOTER.GREY[600] },
        })}
        <StyledText numberOfLines={2} style={[styles.causeName, { fontSize: ScaleSize(14) }]}>
          {name}
        </StyledText>
      </Touchable>
    );
  };

  /**
   * Null removes the whole section, title included, because titled draws nothing without content.
   * Each keystroke goes through change, since the minutes decide whether the button is enabled.
   * The field then holds text: '15' counts as 15 and passes, '' counts as 0 and does not. The
   * initial 0 is turned into '' for the input, so that the placeholder shows.
   */
  private renderMinutes = (): ReactNode =>
    this.isRenting ? null : (
      <>
        <StyledText style={[styles.note, { fontSize: ScaleSize(12) }]}>{message(`${MINUTES}_DESCRIPTION`)}</StyledText>
        <View style={styles.minutes}>
          <View style={styles.entry}>
            <OvTextHolderInput
              reverse
              value={String(this.valueOf(MINUTES) || '')}
              inputMask="XXX"
              placeholder="000"
              renderCharFn={renderDigit}
              onChangeText={(text) => this.change(MINUTES, text)}
              textInputProps={{ keyboardType: 'numeric', 'aria-label': message(MINUTES) }}
            />
          </View>
          <StyledText style={{ fontSize: ScaleSize(16) }}>{APP_TEXT('APP_COMMON', 'DATE', 'MIN')}</StyledText>
        </View>
      </>
    );

  /**
   * The type is tested inside the functions, not while this method runs. A section redraws by
   * calling its function again, so a result worked out here would stay the same after a switch.
   * TYPE has no title and therefore uses section instead of titled.
   */
  protected renderSections(): ReactNode {
    return (
      <>
        {this.section(TYPE, this.renderTypes)}
        {this.renderVehicle()}
        {this.titled(CAUSE, () => (this.isRenting ? rentProblemValues.map(this.renderCause) : null))}
        {this.titled(MINUTES, this.renderMinutes)}
        {this.renderReason(REASON, () =>
          message(this.isRenting ? `${REASON}_PLACEHOLDER` : 'TYPE_RETURN_PROBLEM_REASON_PLACEHOLDER'),
        )}
        {this.renderRefund()}
      </>
    );
  }
}

/**
 * Three digits of 15 take 45 of the entry's 72, and being aligned to the end they stand next to
 * the unit.
 */
const styles = StyleSheet.create({
  cause: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
  topAligned: { alignItems: 'flex-start', paddingVertical: 4 },
  causeName: { flex: 1, color: APP_COLOR.appText },
  note: { color: APP_COLOR.appLightText, marginBottom: 12 },
  minutes: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  entry: { width: 72, alignItems: 'flex-end', borderBottomWidth: 1, borderBottomColor: APP_COLOR.normalBorder },
  cursor: { position: 'absolute', right: -2, top: 0, bottom: 0, justifyContent: 'center' },
  digit: { width: 15, height: 32, alignItems: 'center', justifyContent: 'center' },
});
