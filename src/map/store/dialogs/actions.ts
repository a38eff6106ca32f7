/*
 * Declares the actions for the map's dialogs, for the partner platform's links and for deleting
 * the account.
 */
import { createAction } from '@reduxjs/toolkit';
import { createRemoteActions } from '@/core/store/actions';
import type { InfoDialog, TavikLink } from './state';

export const setTavikDeeplinkData = createAction<TavikLink>('[MAP] set tavik data to process');
export const clearTavikDeeplinkData = createAction('[MAP] clear tavik data to process');
export const [handleTavikDeeplink, handleTavikDeeplinkSuccess, handleTavikDeeplinkFail] =
  createRemoteActions<TavikLink, void>('[MAP] handle tavik deeplink');
export const setModeDialogChecked = createAction('[MAP] mode dialog checked');
/**
 * The reducer ignores null and undefined, so closing the dialog takes an object whose `isVisible`
 * is false.
 */
export const setInfoDialog = createAction<Partial<InfoDialog> | null | undefined>(
  '[Modal] set info dialog',
);
/**
 * The space at the end belongs to the type; whoever matches the string needs it too.
 */
export const setMapTabVisible = createAction<boolean>('[MAP] set map tab visible ');
export const setDeleteAccountDialog = createAction<boolean>('[MAP] set delete dialog');
export const [requestDeletion, requestDeletionSuccess, requestDeletionFail] = createRemoteActions<
  void,
  void
>('[MAP] request deletion');
export const checkVeriff = createAction('[MAP] check veriff');
