import { Screen } from './Screen';
import { Text } from './Text';

interface TextScreenProps {
  route: { params: { title: string; text: string } };
}

/** A titled page with one long text. */
export function TextScreen({ route: { params } }: TextScreenProps) {
  return (
    <Screen title={params.title} headerLeft="back" padder scrolling safeArea>
      <Text style={{ lineHeight: 21 }}>{params.text}</Text>
    </Screen>
  );
}
