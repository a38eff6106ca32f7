/*
 * Offers a store rating after a five-star ride and remembers in the phone's storage that it did.
 * The hook loads the stored mark into a ref on mount; the function it returns checks that ref,
 * sets and stores the mark, and then shows an alert whose first button opens the store page.
 */
import { useEffect, useRef } from 'react';
import { ASYNC_STORAGE } from '@/core/constants';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { storage } from '@/platform/storage';
import { storePage } from '@/platform/storePage';

/** The number in a link like "https://apps.apple.com/at/app/name/id1234567890?mt=8". */
export const extractAppStoreId = (link: string): string | undefined =>
  link.split('/id')[1]?.slice(0, 10);

const openStore = (address: string) =>
  links.open(address).catch(() => {
    showAlert(strings(device.os === 'ios' ? 'Summary.errorAppStore' : 'Summary.errorGoogle'));
  });

/** After five stars, asks the rider once on this phone to rate the app in the store. */
export function useAppStoreRating(): (stars: number) => void {
  const { appStoreLink } = useSelector(selectSettingsDocument).minimumRequiredAppVersion;
  const didRateApp = useRef(false);
  useEffect(() => {
    storage
      .getItem(ASYNC_STORAGE.RATE_APP)
      .then((stored) => {
        didRateApp.current = stored === '1';
      })
      .catch(() => undefined);
  }, []);

  return (stars) => {
    const address = storePage.addressOf(extractAppStoreId(appStoreLink));
    // A link from which no store address can be made also ends here, before the mark is set, so
    // the question can still come another time.
    if (stars !== 5 || didRateApp.current || !address) return;
    // Set before the alert is answered: a refusal counts too, and a second five-star tap finds the
    // mark without waiting for the storage.
    didRateApp.current = true;
    storage.setItem(ASYNC_STORAGE.RATE_APP, '1').catch(() => undefined);
    showAlert(strings('Summary.rateUs'), strings('Summary.shareReview'), [
      { text: strings('Summary.sure'), onPress: () => openStore(address) },
      { text: strings('Summary.noThanks'), style: 'cancel' },
    ]);
  };
}
