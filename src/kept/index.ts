/**
 * Nothing in the app uses what lies here. Other programs built on this code know it by its name, so name and behaviour
 * stay. Looking for what the app itself does, pass this room by.
 */
export * from './componentRefs';
export * from './fieldMap/fields';
export * from './fieldMap/FormEditorView';
export * from './fieldMap/RenderAllFields';
export * from './fieldMap/textFields';
export * from './headerParams';
export * from './KivostoreCouponItemCard';
export * from './listStores';
export * from './lockSettings';
export * from './roughDistance';
export * from './spotStore';
export * from './stackedCard';
export * from './testers';
export * from './testFeatures';
export * from './uploads';
export * from './vehicleCard';
