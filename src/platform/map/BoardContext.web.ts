/*
 * Carries the board to components below its provider; undefined without one.
 */
import { createContext } from 'react';
import type { Board } from './board.web';

export const BoardContext = createContext<Board | undefined>(undefined);
