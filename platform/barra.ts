import { NavigationBar } from 'expo-navigation-bar';

/** Hides the phone's navigation bar; a swipe from the edge shows it for a moment. */
export async function esconderBarra(): Promise<void> {
  NavigationBar.setHidden(true);
}
