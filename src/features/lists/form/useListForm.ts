import { useRef, useState } from 'react';
import type { List } from '@/core/types';
import type { RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { useMentioned } from '@/features/comments/components/richText/useMentioned';
import { useRichText } from '@/features/comments/components/richText/useRichText';

export function useListForm(list: Partial<List>) {
  const [title, setTitle] = useState(list.title ?? '');
  const [description, setDescription] = useState(list.description ?? '');
  const [isPrivate, setPrivate] = useState(!!list.isPrivate);
  const forTitle = useRichText();
  const forDescription = useRichText(useMentioned([list]));
  const titleField = useRef<RichTextControls>(null);
  const isAsBefore = description === (list.description ?? '');
  return {
    title,
    setTitle,
    description,
    setDescription,
    isPrivate,
    setPrivate,
    forTitle,
    forDescription,
    titleField,
    hasTitle: !!title.trim(),
    fields: () => ({
      title: title.trim(),
      description,
      // If the text is unchanged, keep its mentions, even if the mentioned users couldn't be loaded.
      mentions: isAsBefore ? (list.mentions ?? []) : forDescription.mentionsIn(description, list.mentions),
      isPrivate,
    }),
  };
}

export type ListForm = ReturnType<typeof useListForm>;
