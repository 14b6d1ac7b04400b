import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { App } from './App';

/** The app with all that its components reach through a context. */
export const AppContextWrapper = () => (
  <ThemeProvider>
    <App />
  </ThemeProvider>
);
