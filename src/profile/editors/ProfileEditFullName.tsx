/*
 * Edits first and last name together and submits both in one change. Each name has its own state
 * and its own NameField; the keyboard's "next" key leads from the first to the second, and "done"
 * there saves just as the button does.
 */
import { type ComponentProps, useRef, useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { PROFILE_FIELDS } from '@/core/records/profile';
import { strings } from '@/core/texts/strings';
import { ProfileInput } from '@/signin/components/ProfileInput';
import { Text } from '@/ui/components/Text';
import type { TextFieldHandle } from '@/ui/components/TextField';
import { profileStyles } from '../components/profileStyles';
import { Editor, type EditorProps } from './Editor';

/** The label is inside the empty field, and above it once there is a text. */
function NameField(props: ComponentProps<typeof ProfileInput>) {
  // The caption is made transparent, not removed, while the field is empty. It keeps its height,
  // so the input doesn't jump at the first letter.
  const { caption } = profileStyles(Colors.colors);
  return (
    <View>
      <Text aria-hidden style={[caption, risen, !props.value && { opacity: 0 }]}>
        {strings(PROFILE_FIELDS[props.field].text)}
      </Text>
      <ProfileInput {...props} />
    </View>
  );
}

const risen = { alignSelf: 'flex-start', fontWeight: '700', textTransform: 'uppercase' } as const;

export function ProfileEditFullName({ customer, required, onSubmit }: EditorProps) {
  const [firstName, setFirstName] = useState(customer.firstName ?? '');
  const [lastName, setLastName] = useState(customer.lastName ?? '');
  const second = useRef<TextFieldHandle>(null);
  // A required name needs both parts. If it is not required, one or both may be saved empty.
  const canSave = !required || (firstName !== '' && lastName !== '');
  // The keyboard's "done" key calls this directly and bypasses the disabled button, so the
  // condition is tested here too.
  const save = () => canSave && onSubmit({ firstName, lastName });
  return (
    <Editor canSave={canSave} onSave={save}>
      <NameField
        field="firstName"
        value={firstName}
        onChangeText={setFirstName}
        returnKeyType="next"
        onSubmitEditing={() => second.current?.focus()}
      />
      <NameField
        ref={second}
        field="lastName"
        value={lastName}
        onChangeText={setLastName}
        returnKeyType="done"
        onSubmitEditing={save}
      />
    </Editor>
  );
}
