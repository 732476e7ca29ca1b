import { StartOnfido } from '../account/login/identity';
import { SetAppFunction } from '../foundation/appFunctions';
import { ClassExtention } from '../foundation/extension';

/** For a main view that is not the app's own: whoever merges it in can check a rider's identity. */
export class MainOnfidoExtention extends ClassExtention {
  constructor() {
    super();
    SetAppFunction('StartOnfido', StartOnfido);
  }
}
