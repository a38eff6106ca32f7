import type { RouteTable } from '@/core/navigation';
import type { PickUpStepChain } from '@/stations/pickUp/chain';
import { StatusScreen, statusScreenNavigationOptions } from './screens/StatusScreen';
import { Summary, summaryNavigationOptions } from './screens/Summary';
import { TakePhoto, takePhotoNavigationOptions } from './screens/TakePhoto';

export const rentalRoutes: RouteTable = {
  TakePhoto: { component: TakePhoto, options: takePhotoNavigationOptions },
  Summary: { component: Summary, options: summaryNavigationOptions },
  Status: { component: StatusScreen, options: statusScreenNavigationOptions },
};

// Others lead to these already. Each entry moves beside its screen when that is built.
declare module '@/core/navigation/params' {
  interface RouteParams {
    Camera: PickUpStepChain | undefined;
    DamageReport: { vehicleId: number | undefined };
  }
}
