import type { RouteTable } from '@/core/navigation';

export const profileRoutes: RouteTable = {};
