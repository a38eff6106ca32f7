import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { setMultipleRentalProcess } from '@/core/store/actions';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { endRentalHistory } from '@/map/store/actions';
import { submitFeedback } from '@/profile/store/actions';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, plainGround } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { ListItemRentals } from '../rides/ListItemRentals';
import { selectEndedRentalId, selectEndedRide } from '../store/selectors';
import { useAppStoreRating } from './appStoreRating';
import { RideRating } from './RideRating';

const backToMap = () => NavigationService.navigate('Map');

export function summaryNavigationOptions(): NativeStackNavigationOptions {
  // No way back: below it is the ride that has ended.
  return pageHeader({ title: 'Summary.headerTitle', onClose: backToMap, gestureEnabled: false });
}

/** The chosen reasons for the tenant's staff: in the order of the choice, and as the settings name them. */
export const textRatingDescription = (selectedTags: string[]) => selectedTags.join(',');

/** The summary of an ended ride, with its rating. */
export function Summary() {
  const rentalId = useSelector(selectEndedRentalId);
  // Another ride may end while this screen is open, and gets a rating of its own.
  return <RideSummary key={rentalId} rentalId={rentalId} />;
}

function RideSummary({ rentalId }: { rentalId: number | null }) {
  const s = styles(Colors.colors);
  const dispatch = useDispatch();
  const { ride } = useSelector(selectEndedRide);
  const tags = useSelector(selectSettingsDocument)['user.feedback'].tags;
  const appStoreRating = useAppStoreRating();
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  const [stars, setStars] = useState(0);
  const [selectedTags, setSelectedTags] = useState<string[]>([]);

  useHardwareBack(backToMap);
  // Whatever closes the summary, the ride's end is over.
  useEffect(() => () => void dispatch(setMultipleRentalProcess(false, null, '')), [dispatch]);

  const onTagToggle = (tag: string) =>
    setSelectedTags((chosen) =>
      chosen.includes(tag) ? chosen.filter((other) => other !== tag) : [...chosen, tag],
    );

  const onPressDone = () => {
    backToMap();
    if (rentalId === null) return;
    const ratingDescription = textRatingDescription(selectedTags);
    dispatch(submitFeedback({ rentalId, rating: stars || null, ratingDescription }));
  };

  const rating = (
    <RideRating
      stars={stars}
      onStars={(chosen) => {
        setStars(chosen);
        appStoreRating(chosen);
      }}
      tags={tags}
      selectedTags={selectedTags}
      onTagToggle={onTagToggle}
      hasLine={!ride?.appliedRebates?.length}
    />
  );
  return (
    <View style={s.screen}>
      <ScrollView
        ref={page}
        contentContainerStyle={s.content}
        // On small screens the question below the stars would open out of sight.
        onContentSizeChange={() => {
          if (stars > 0) page.current?.scrollToEnd();
        }}
      >
        {ride ? (
          <ListItemRentals data={ride} isDetails isSummary>
            {rating}
          </ListItemRentals>
        ) : (
          <View style={s.card}>
            <MissingRide />
            {rating}
          </View>
        )}
      </ScrollView>
      <Footer>
        {/* The second tap of a double tap on "Stop Rental" would close it unread. */}
        <ButtonSubmit guarded text={strings('Summary.done')} call={onPressDone} />
      </Footer>
    </View>
  );
}

/** Shown while the ride's figures load, or after that has failed. */
function MissingRide() {
  const dispatch = useDispatch();
  const rentalId = useSelector(selectEndedRentalId);
  const { hasFailed } = useSelector(selectEndedRide);
  return (
    <View style={styles(Colors.colors).missing}>
      {hasFailed && rentalId !== null ? (
        <LoadFailed onRetry={() => dispatch(endRentalHistory({ rentalId }))} />
      ) : (
        <Waiting />
      )}
    </View>
  );
}

const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  content: { padding: GUTTER },
  card: {
    borderRadius: corners.card,
    backgroundColor: plainGround(colors),
    borderWidth: 1,
    borderColor: hairline(colors),
  },
  // As high as the ride's card.
  missing: { minHeight: 291 },
}));
