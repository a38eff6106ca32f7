import { createContext } from 'react';
import type { Board } from './board';

export const BoardContext = createContext<Board | undefined>(undefined);
