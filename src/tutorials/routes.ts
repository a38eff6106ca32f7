/*
 * Registers the tutorial screen under the route name that `openTutorial` navigates to.
 */
import type { RouteTable } from '@/core/navigation';
import { Tutorial, tutorialNavigationOptions } from './screens/TutorialScreen';

export const tutorialsRoutes = {
  Tutorial: () => ({ component: Tutorial, options: tutorialNavigationOptions }),
} satisfies RouteTable;
