import type { RouteTable } from '@/core/navigation';
import { StatusScreen, statusScreenNavigationOptions } from './screens/StatusScreen';
import { Summary, summaryNavigationOptions } from './screens/Summary';
import { TakePhoto, takePhotoNavigationOptions } from './screens/TakePhoto';
import { cameraNavigationOptions, QRCamera } from './unlock/QRCamera';

export const rentalRoutes: RouteTable = {
  Camera: { component: QRCamera, options: cameraNavigationOptions },
  TakePhoto: { component: TakePhoto, options: takePhotoNavigationOptions },
  Summary: { component: Summary, options: summaryNavigationOptions },
  Status: { component: StatusScreen, options: statusScreenNavigationOptions },
};

// Others lead to these already. Each entry moves beside its screen when that is built.
declare module '@/core/navigation/params' {
  interface RouteParams {
    DamageReport: { vehicleId: number | undefined };
  }
}
