import type { StyleProp, ViewStyle } from 'react-native';
import { getInvoiceDownloadUrlApi } from '@/core/endpoints/payments';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { links } from '@/platform/links';
import { Button, type ButtonKind } from './Button';
import { useBusyPress } from './useBusyPress';

interface DownloadInvoiceButtonProps {
  invoiceId?: number | string | null;
  style?: StyleProp<ViewStyle>;
  buttonStyle?: ButtonKind;
}

/** Only a web address is a document: any other could start an app of the sender's choice. */
const isDocument = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\//i.test(address);

export function DownloadInvoiceButton(props: DownloadInvoiceButtonProps) {
  const { invoiceId, style, buttonStyle = 'SECONDARY' } = props;
  const [isBusy, downloadInvoice] = useBusyPress(
    () => getInvoiceDownloadUrlApi(invoiceId ?? ''),
    ({ data }) => (isDocument(data) ? links.open(data) : showErrorAlert()),
  );
  if (!invoiceId) return null;
  return (
    <Button
      buttonStyle={buttonStyle}
      icon="download"
      iconColor={Colors.colors.ACTIVE}
      text={strings('Bookings.downloadInvoice')}
      style={style}
      inProgress={isBusy}
      onPress={downloadInvoice}
    />
  );
}
