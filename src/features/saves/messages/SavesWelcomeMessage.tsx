import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { MessagePanel } from './MessagePanel';

export const SavesWelcomeMessage = ({ onDismiss }: { onDismiss(): void }) => (
  <MessagePanel
    picture={ZephrinImages.MyStuffTutorial}
    title="The My Stuff tab"
    text="Easily find your bookmarked recommendations, track progress, view your history, and make lists."
    onDismiss={onDismiss}
  />
);
