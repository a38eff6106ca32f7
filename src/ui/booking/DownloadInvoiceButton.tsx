/*
 * Asks the backend for the address of an invoice when pressed, then opens that address outside the
 * button's own screen. `useBusyPress` joins the two steps, and its busy flag drives the button's
 * spinner. An answer that isn't a web address ends in an error alert.
 */
import { getInvoiceDownloadUrlApi } from '@/core/endpoints/payments';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { links } from '@/platform/links';
import { ButtonSubmit } from '../components/ButtonSubmit';
import { useBusyPress } from './useBusyPress';

interface DownloadInvoiceButtonProps {
  invoiceId?: number | string;
}

/** Any other scheme could start another app. */
const isDocument = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\//i.test(address);

export function DownloadInvoiceButton({ invoiceId }: DownloadInvoiceButtonProps) {
  const [isBusy, downloadInvoice] = useBusyPress(
    () => getInvoiceDownloadUrlApi(invoiceId ?? ''),
    ({ data }) => (isDocument(data) ? links.open(data) : showErrorAlert()),
  );
  // Stands after the hook, because React needs the same hooks on each render. An id of 0 or an
  // empty one hides the button, too.
  if (!invoiceId) return null;
  return (
    <ButtonSubmit
      white
      icon="download"
      iconColor={Colors.colors.ACTIVE}
      text={strings('Bookings.downloadInvoice')}
      flush
      inProgress={isBusy}
      call={downloadInvoice}
    />
  );
}
