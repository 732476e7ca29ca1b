/**
 * Widgets that no screen of the app shows. Other programs built on the toolkit know them by their names, so these and what
 * they do stay. The toolkit page shows them.
 */
export * from './AutoGrowTextInput';
export * from './formField';
export * from './ImageField';
export * from './ItemOrderEditor';
export * from './menuSheet';
export * from './navigationTitle';
export * from './OvTicker';
export * from './SafeUpdateComponent';
export * from './ShowFormFieldCell';
export * from './ShowTextInput';
export * from './SnapInifinityList';
export * from './tags';
export * from './WebPagePopup';
