import * as components from '../../script/engine/components';
import * as copy from '../../script/engine/copy';
import * as downloads from '../../script/engine/downloads';
import * as expression from '../../script/engine/expression';
import * as functions from '../../script/engine/functions';
import * as loader from '../../script/engine/loader';
import * as nextActions from '../../script/engine/nextActions';
import * as outside from '../../script/engine/outside';
import * as registry from '../../script/engine/registry';
import * as scripts from '../../script/engine/scripts';
import * as values from '../../script/engine/values';
import * as controls from '../../script/view/controls';
import * as countryButton from '../../script/view/CountryButton';
import * as dynamicPages from '../../script/view/dynamicPages';
import * as dynamicViews from '../../script/view/DynamicComponentView';
import * as chatScreen from '../../script/view/chatScreen';
import * as messageBoxes from '../../script/view/messageBoxes';
import * as messagePopups from '../../script/view/messagePopups';
import * as modalViewer from '../../script/view/DynamicModalViewer';
import * as myLevel from '../../script/view/myLevel';
import * as vehicleSerial from '../../script/view/vehicleSerial';
import * as visibility from '../../script/view/visibility';

/** The functions of the script engine by name, for trying things out in the browser's console. */
export const developmentScripts = (more: object): object => ({
  ...components,
  ...copy,
  ...downloads,
  ...expression,
  ...functions,
  ...loader,
  ...nextActions,
  ...outside,
  ...registry,
  ...scripts,
  ...values,
  ...controls,
  ...countryButton,
  ...dynamicPages,
  ...dynamicViews,
  ...chatScreen,
  ...messageBoxes,
  ...messagePopups,
  ...modalViewer,
  ...myLevel,
  ...vehicleSerial,
  ...visibility,
  ...more,
});
