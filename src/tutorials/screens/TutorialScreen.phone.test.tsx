import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import type { ParamList } from '@/core/navigation';
import { authReducer } from '@/signin/store/reducer';
import { Tutorial } from './TutorialScreen';

const Stack = createNativeStackNavigator<ParamList>();

test('two presses on Skip take the waiting step once', async () => {
  const customFunction = jest.fn();
  // Alone in its stack it stays, as one does that still slides out.
  await render(
    <GestureHandlerRootView>
      <Provider store={configureStore({ reducer: { auth: authReducer } })}>
        <NavigationContainer onUnhandledAction={() => {}}>
          <Stack.Navigator>
            <Stack.Screen name="Tutorial" component={Tutorial} initialParams={{ customFunction }} />
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>
    </GestureHandlerRootView>,
  );
  await fireEvent.press(screen.getByText('Skip'));
  await fireEvent.press(screen.getByText('Skip'));
  expect(customFunction).toHaveBeenCalledTimes(1);
});
