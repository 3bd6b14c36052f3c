import { setVisibilityAsync } from 'expo-navigation-bar';

/** Hides the phone's navigation bar; a swipe from the edge shows it for a moment. */
export async function esconderBarra(): Promise<void> {
  // Not its successor `setHidden`: that drops a repeated call, although the phone has shown the bar again since.
  await setVisibilityAsync('hidden');
}
