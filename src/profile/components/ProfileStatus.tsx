/*
 * Shows how the rider's account stands: a greeting if it is 'ready', otherwise a title, a notice
 * and the rider's contact. Two selectors share the work: the status chooses the content, while the
 * next step decides whether the block can be pressed and where it leads. `Greeting` and `Missing`
 * read the customer from the store themselves.
 */
import { View } from 'react-native';
import { width } from '@/core/config';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { redirection } from '@/signin/store/actions';
import { selectCustomer, selectLoginSettings } from '@/signin/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { forwardArrow } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { type AccountStatus, selectAccountStatus, selectNextStep } from '../accountStatus';

/**
 * The type asks for an entry for each status but 'ready', so a new status without texts fails to
 * compile. The entries are text keys, which `Missing` translates when it draws.
 */
const texts: Record<Exclude<AccountStatus, 'ready'>, [title: string, description: string]> = {
  profileIncomplete: ['Profile.profileUncomplete', 'Profile.pleaseCompleteProfile'],
  documentsProcessing: [
    'Profile.drivingLicenseProcessing',
    'Profile.drivingLicenseProcessingDescription',
  ],
  documentsRejected: [
    'Profile.drivingLicenseRejected',
    'Profile.drivingLicenseRejectedDescription',
  ],
  documentsRetry: ['Profile.drivingLicenseRetry', 'Profile.drivingLicenseRetryDescription'],
  documentsMissing: [
    'Profile.drivingLicenseUnverified',
    'Profile.drivingLicenseUnverifiedDescription',
  ],
  paymentMissing: ['Profile.paymentMissing', 'Profile.paymentMissingDescription'],
};

/** Greets the rider, or names the next step, which a press opens. */
export function ProfileStatus() {
  const dispatch = useDispatch();
  const status = useSelector(selectAccountStatus);
  const nextStep = useSelector(selectNextStep);
  const s = styles(Colors.colors);

  const press = () => {
    // 'gates' is no route: here `redirection` takes over. Other steps are route names and are
    // opened as they are.
    if (nextStep === 'gates') dispatch(redirection());
    else if (nextStep) NavigationService.navigate(nextStep);
  };
  // The test also narrows the type, as `Missing` accepts just the statuses that have texts.
  const content = status === 'ready' ? <Greeting /> : <Missing status={status} />;
  // Without a next step a press would do nothing, so the block is a plain view and has no arrow.
  if (!nextStep) return <View style={s.block}>{content}</View>;
  return (
    <PressArea onPress={press} style={s.block}>
      {content}
      <Icon name={forwardArrow()} size={24} color={Colors.colors.PRIMARY} />
    </PressArea>
  );
}

/** The size of the greeting's text: smaller if its longest word would not fit on a line. */
function sizeOfName(name: string) {
  // A share of the font size: ten letters at size 30 count as 10 * 0.58 * 30 = 174 wide.
  const widthOfLetter = 0.58;
  // The drawer's width without its margins and the arrow.
  const room = 0.8 * width - 88;
  // A line may break after a hyphen, so the parts count separately: 'Mary-Ann' becomes 'Mary-' and
  // 'Ann', and the longest is 5, not 8.
  const letters = Math.max(
    ...name
      .replace(/-/g, '- ')
      .split(' ')
      .map((word) => word.length),
  );
  const { hero, title, heading, body } = textStyles;
  // The first size that fits wins, so the list has to run from large to small. With a `width` of
  // 390 the room is 0.8 * 390 - 88 = 224, and a word of ten letters fits at sizes up to 38. `body`
  // is the last resort and is not measured.
  return (
    [hero, title, heading].find((size) => letters * widthOfLetter * size.fontSize < room) ?? body
  );
}

function Greeting() {
  const { firstName, lastName } = useSelector(selectCustomer);
  // Both names are needed; if either is empty, the general greeting takes their place.
  const name = firstName && lastName ? `${firstName} ${lastName}` : strings('Navigation.hello');
  return (
    <View style={styles(Colors.colors).texts}>
      <Title accessibilityRole="header" style={sizeOfName(name)}>
        {name}
      </Title>
    </View>
  );
}

function Missing({ status }: { status: keyof typeof texts }) {
  const { email, phone } = useSelector(selectCustomer);
  // Decides the contact line: the email where the tenant has login by email, the phone otherwise.
  const logins = useSelector(selectLoginSettings);
  const [title, description] = texts[status];
  const s = styles(Colors.colors);
  return (
    <View style={s.texts}>
      <Title accessibilityRole="header" style={s.title}>
        {strings(title)}
      </Title>
      <View style={s.notice}>
        <Text style={s.noticeText}>{strings(description)}</Text>
      </View>
      <Text style={s.contact}>{logins.email ? email : phone}</Text>
    </View>
  );
}

/**
 * The `26` after the notice's colour is its opacity in hex, 38 of 255 or about 15 %, so
 * `ORANGE_100` has to be a colour of six hex digits.
 */
const styles = createStyles((colors) => ({
  block: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 44 },
  texts: { flex: 1 },
  title: { ...textStyles.title, color: colors.PRIMARY },
  notice: {
    marginTop: 10,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: corners.control,
    backgroundColor: `${colors.ORANGE_100}26`,
  },
  noticeText: {
    color: colors.COLORMODE ? colors.ORANGE_100 : '#8A5200',
  },
  contact: {
    alignSelf: 'flex-start',
    marginTop: 10,
    color: faintInk(colors),
  },
}));
