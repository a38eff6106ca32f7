/*
 * Builds one card for the selected vehicle, either for a reward or for a discount, and nothing if
 * it has neither. A reward wins when both exist, and only then does the card react to a press.
 * Colours come from the settings, with the palette as fallback.
 */
import { REWARDED } from '@/core/constants';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getColorFromSettings } from '@/core/utils/colours';
import { selectSelectedVehicle } from '@/map/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { InfoCardWithIcon } from './InfoCardWithIcon';

/** The reward or discount of the selected vehicle. */
export function DiscountInfo({ openRewardModal }: { openRewardModal: () => void }) {
  const colors = Colors.colors;
  const settings = useSelector(selectSettingsDocument);
  const { benefits, pricing } = useSelector(selectSelectedVehicle);
  const isLoading = useSelector(({ map }) => map.promotionBranch.inProgress);
  const isRewarded = benefits?.includes(REWARDED);
  const share = pricing?.discount?.discountPercentage;
  // A share of 0 counts as no discount, just like a missing one.
  if (!isRewarded && !share) return null;

  const colorOf = (key: string, fallback: string) =>
    getColorFromSettings(settings, colors, 'sharingModal', key, fallback);
  // The share is a fraction: 0.15 becomes "15" and 0.125 becomes "13". The 0 only serves rewarded
  // vehicles without a discount, whose text doesn't use the number.
  const discount = ((share ?? 0) * 100).toFixed(0);
  const card = (
    <InfoCardWithIcon
      iconName="promotion"
      iconSize={26}
      iconColor={colorOf('discountIcon', colors.GREEN_200)}
      iconContainerCustomStyles={{
        backgroundColor: colorOf('discountIconBackground', colors.GREEN_300),
      }}
      title={strings(isRewarded ? 'Map.titleReward' : 'Map.discountVehicle')}
      text={
        isRewarded
          ? strings('Map.infoReward')
          : isLoading
            ? ''
            : strings('Map.getDiscountRide', { discount })
      }
    />
  );
  return isRewarded ? <PressArea onPress={openRewardModal}>{card}</PressArea> : card;
}
