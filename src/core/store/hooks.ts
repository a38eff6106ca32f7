/*
 * Binds react-redux's hooks to `RootState`, so that callers needn't annotate the state themselves.
 */
import type { Store } from '@reduxjs/toolkit';
import * as redux from 'react-redux';
import type { RootState } from './state';

export const useSelector = redux.useSelector.withTypes<RootState>();
export const useStore = redux.useStore.withTypes<Store<RootState>>();
export const { useDispatch } = redux;
