/*
 * Plain data shapes, without behaviour, for two separate kinds of station: one lists docked
 * vehicles, the other charging ports with their connectors. Both carry a position, port counts and
 * optional opening information, and a vehicle's status refers to its docking station by numeric id
 * alone.
 */
import type { OpeningInformation } from './branch';
import type { Point } from './geometry';

export interface DockingStation {
  id: number;
  name: string;
  address?: string;
  position: Point;
  branchId: number;
  availablePortCount: number;
  totalPortCount: number;
  /** Vehicle ids as texts. */
  connectedVehicleExternalIds: string[];
  /** Without entries always open. */
  openingInformation?: OpeningInformation;
}

export interface DockingVehicleStatus {
  /** The docking station to which the vehicle belongs. */
  homeStationId?: number;
}

export interface ChargingPort {
  status: 'VACANT' | 'OCCUPIED' | 'OUT_OF_ORDER';
  connectors: { typePretty: string; power: string; ocpiType: string }[];
}

export interface ChargingStation {
  id: number;
  name: string;
  address?: string;
  position: Point;
  phoneNumber?: string;
  totalPortCount: number;
  availablePortCount: number;
  openingInformation?: OpeningInformation;
  /**
   * May be missing even though both port counts are always given.
   */
  ports?: ChargingPort[];
}
