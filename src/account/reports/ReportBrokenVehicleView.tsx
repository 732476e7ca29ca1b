/*
 * Collects which parts of a vehicle are broken, when that was noticed, photos and a reason, and
 * sends them as one report. The answers live in allFields: sections draw from there, and a choice
 * goes back through change, which redraws its section and the submit button. A press on that
 * button makes the base form look up the location and then call send. The values are read only at
 * that moment, so an entry changed during the lookup still goes along.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GET_REPORT_PROBLEM_RESULT_LIST, REPORT_BROKEN_VEHICLE } from '../../api/noticeRequests';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidArray, type AnyRecord, type Location } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { Choice, Choices, PhotoStrip } from './controls';
import type { ReportProps } from './ReportForm';
import { brokenVehicleRequest, type BrokenPart } from './requests';
import { RideReportForm, rideFields } from './RideReportForm';

type Props = ReportProps & {
  /** The vehicle on whose card the rider pressed the report button. */
  vehicle?: AnyRecord;
};

/**
 * The position in this list is the value stored: a tap on MID_RIDING stores 1. Reordering the
 * names would change the numbers that reach brokenVehicleRequest.
 */
const TIMES = ['BEFORE_RIDING', 'MID_RIDING', 'AFTER_RIDING'];

const message = (name: string) => APP_TEXT('CS', 'MESSAGE', name);
const always = () => true;

/**
 * Runs once per form and builds new objects, all unticked. They must not be shared between forms,
 * because a tap alters them in place and the ticks would turn up in the next form.
 */
function configuredParts(): BrokenPart[] {
  const keys = GetScriptData('SERVER_INFO', 'broken_part_keys');
  if (!isValidArray<number>(keys)) return [];
  return keys.map((key) => ({ key, name: APP_TEXT('CS', 'BROKEN_PART', key), broken: false }));
}

export class ReportBrokenVehicleView extends RideReportForm<Props> {
  static componentName = 'ReportBrokenVehicleView';

  protected scooter_number = this.props.vehicle?.scooter_number;
  /**
   * The base form counts the entries of this list before sending, and takes a higher count later
   * as proof of arrival. It must therefore be the list that this kind of report enters.
   */
  protected readonly finished = {
    text: 'FINISHED_REPORT_BROKEN_VEHICLE',
    menuKey: 'CS_ReportProblemResult',
    list: GET_REPORT_PROBLEM_RESULT_LIST,
  };
  /**
   * Has to stand above allFields, which reads it while the fields are being initialised from top
   * to bottom.
   */
  private readonly common = rideFields(Boolean(this.props.vehicle));

  protected readonly allFields = {
    SELECT_ORDER_OR_VIHICLE: this.common.vehicle,
    SELECT_BROKEN_TIME: { title: message('SELECT_BROKEN_TIME'), value: 0, isValid: always },
    SELECT_BROKEN_PARTS: {
      title: message('SELECT_BROKEN_PARTS'),
      value: configuredParts(),
      isValid: (parts: BrokenPart[]) => parts.some(({ broken }) => broken),
    },
    SELECT_BROKEN_PART_PHOTO: { title: message('SELECT_BROKEN_PART_PHOTO'), value: [], isValid: isValidArray },
    TYPE_BROKEN_REASON: { title: message('TYPE_BROKEN_REASON'), value: '', isValid: always },
    CHECK_REFUND: this.common.refund,
    SUBMIT_BUTTON: {
      title: APP_TEXT('APP_COMMON', 'BUTTON', 'SUBMIT'),
      value: false,
      // Time, reason and refund do not hold the button back. The check is a function because
      // allFields does not exist yet when this line is read.
      isValid: () => this.isValid('SELECT_ORDER_OR_VIHICLE', 'SELECT_BROKEN_PARTS', 'SELECT_BROKEN_PART_PHOTO'),
    },
  };

  protected send(location: Location | undefined, callbacks: AnyRecord): Promise<unknown> {
    return REPORT_BROKEN_VEHICLE({ ...brokenVehicleRequest(this.values, this.subject, location), ...callbacks });
  }

  private renderTimes = (): ReactNode => (
    <Choices>
      {TIMES.map((name, time) => (
        <Choice
          key={name}
          text={APP_TEXT('CS', 'BUTTON', name)}
          isChosen={this.valueOf('SELECT_BROKEN_TIME') === time}
          onPress={() => this.change('SELECT_BROKEN_TIME', time)}
        />
      ))}
    </Choices>
  );

  private renderParts = (): ReactNode => {
    const parts = this.valueOf<BrokenPart[]>('SELECT_BROKEN_PARTS') ?? [];
    // Two boxes of 40% share a row and a third would need 120%. With an odd number, say five, an
    // empty view takes the sixth place.
    const half = { flexBasis: 'auto', minWidth: GetScreenSize().width / 3, width: '40%' } as const;
    // The array stays the same one, so the new tick shows only because change forces the redraw.
    const flip = (part: BrokenPart) => {
      part.broken = !part.broken;
      this.change('SELECT_BROKEN_PARTS', parts);
    };
    return (
      <Choices>
        {parts.map((part) => (
          <Choice
            key={part.key}
            role="checkbox"
            text={part.name}
            isChosen={part.broken}
            onPress={() => flip(part)}
            style={half}
          />
        ))}
        {parts.length % 2 === 1 && <View style={[half, { flexGrow: 1 }]} />}
      </Choices>
    );
  };

  private renderPhotos = (): ReactNode => {
    const key = 'SELECT_BROKEN_PART_PHOTO';
    const paths = this.valueOf<string[]>(key) ?? [];
    return <PhotoStrip paths={paths} onChanged={() => this.change(key, paths)} />;
  };

  protected renderSections(): ReactNode {
    return (
      <>
        {this.renderVehicle()}
        {this.titled('SELECT_BROKEN_TIME', this.renderTimes)}
        {this.titled('SELECT_BROKEN_PARTS', this.renderParts)}
        {this.titled('SELECT_BROKEN_PART_PHOTO', this.renderPhotos)}
        {this.renderReason('TYPE_BROKEN_REASON', () => message('TYPE_BROKEN_REASON_PLACEHOLDER'))}
        {this.renderRefund()}
      </>
    );
  }
}
