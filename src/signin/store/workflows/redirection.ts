import { NavigationService } from '../../../core/navigation';

/** Leads the rider to what the tenant still demands before riding, and then to the map. */
export function* redirection$() {
  NavigationService.navigate('Map');
}
