import { WindowEdges } from '@/platform/WindowEdges';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { App } from './App';

export const AppContextWrapper = () => (
  <WindowEdges>
    <ThemeProvider>
      <App />
    </ThemeProvider>
  </WindowEdges>
);
