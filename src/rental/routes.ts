import type { RouteTable } from '@/core/navigation';
import {
  DamageDescription,
  damageDescriptionNavigationOptions,
} from './damage/screens/DamageDescription';
import { DamageReport, damageReportNavigationOptions } from './damage/screens/DamageReport';
import {
  DamageTakePhoto,
  damageTakePhotoNavigationOptions,
} from './damage/screens/DamageTakePhoto';
import { StatusScreen, statusScreenNavigationOptions } from './screens/StatusScreen';
import { Summary, summaryNavigationOptions } from './screens/Summary';
import { TakePhoto, takePhotoNavigationOptions } from './screens/TakePhoto';
import { cameraNavigationOptions, QRCamera } from './unlock/QRCamera';

export const rentalRoutes = {
  Camera: () => ({ component: QRCamera, options: cameraNavigationOptions }),
  DamageReport: () => ({ component: DamageReport, options: damageReportNavigationOptions }),
  DamageDescription: () => ({
    component: DamageDescription,
    options: damageDescriptionNavigationOptions,
  }),
  DamageTakePhoto: () => ({
    component: DamageTakePhoto,
    options: damageTakePhotoNavigationOptions,
  }),
  TakePhoto: () => ({ component: TakePhoto, options: takePhotoNavigationOptions }),
  Summary: () => ({ component: Summary, options: summaryNavigationOptions }),
  Status: () => ({ component: StatusScreen, options: statusScreenNavigationOptions }),
} satisfies RouteTable;
