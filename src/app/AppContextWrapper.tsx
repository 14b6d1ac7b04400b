import { WindowEdges } from '@/platform/WindowEdges';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { App } from './App';

/** The app with all that its components reach through a context. */
export const AppContextWrapper = () => (
  <WindowEdges>
    <ThemeProvider>
      <App />
    </ThemeProvider>
  </WindowEdges>
);
