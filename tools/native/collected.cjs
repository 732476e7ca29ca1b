// What the app sends of its riders, as Apple wants it told in the app's privacy manifest. The libraries bring their own.

const FOR_THE_APP = 'AppFunctionality';

/** Apple's name of each kind, and what it is for. All of it belongs to an account, and none of it follows anybody elsewhere. */
const COLLECTED = {
  Name: [FOR_THE_APP],
  EmailAddress: [FOR_THE_APP],
  PhoneNumber: [FOR_THE_APP],
  PaymentInfo: [FOR_THE_APP],
  PurchaseHistory: [FOR_THE_APP],
  PreciseLocation: [FOR_THE_APP],
  PhotosorVideos: [FOR_THE_APP],
  CustomerSupport: [FOR_THE_APP],
  UserID: [FOR_THE_APP, 'Analytics'],
  DeviceID: [FOR_THE_APP],
  ProductInteraction: ['Analytics'],
  OtherDiagnosticData: [FOR_THE_APP],
  // Birthday and driver's licence.
  OtherDataTypes: [FOR_THE_APP],
};

/** @type {import('expo/config').ExpoConfig['ios']['privacyManifests']} */
exports.privacyManifests = {
  NSPrivacyTracking: false,
  NSPrivacyCollectedDataTypes: Object.entries(COLLECTED).map(([kind, purposes]) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${kind}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: purposes.map((purpose) => `NSPrivacyCollectedDataTypePurpose${purpose}`),
  })),
};
