/**
 * Nothing in the app uses what lies here. Other programs built on this code know it by its name, so names and behaviour
 * stay.
 */
export * from './builtInData';
export * from './componentRefs';
export * from './dates';
export * from './fieldMap/fields';
export * from './fieldMap/FormEditorView';
export * from './fieldMap/RenderAllFields';
export * from './fieldMap/textFields';
export * from './fileUpload';
export * from './headerParams';
export * from './KivostoreCouponItemCard';
export * from './lists';
export * from './listStores';
export * from './lockSettings';
export * from './login';
export * from './MainOnfidoExtention';
export * from './pictures';
export * from './mapDrawing';
export * from './ridingEvents';
export * from './ridingSteps';
export * from './roughDistance';
export * from './sampleRide';
export * from './spotStore';
export * from './stackedCard';
export * from './testers';
export * from './testFeatures';
export * from './themePictures';
export * from './types';
export * from './uploads';
export * from './values';
export * from './vehicleCard';
