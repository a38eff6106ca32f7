import { isLoaded, loadAsync } from 'expo-font';

/** Resolves once text can be drawn in the font. Works on phones and in browsers. */
export async function loadFont(name: string, asset: number): Promise<void> {
  if (!isLoaded(name)) await loadAsync({ [name]: asset });
}
