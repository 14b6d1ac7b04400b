import { useState } from 'react';
import { PickGrid } from '@/features/items/components/picks/PickGrid';
import { SelectionItem } from '@/features/items/components/picks/SelectionItem';
import { OwnItems } from '../OwnItems';
import type { Samples } from '../Section';

const KINDS = ['default', 'save', 'recommend'] as const;

function Picks() {
  const [picked, setPicked] = useState<unknown[]>([]);
  const toggle = (id: unknown) =>
    setPicked(picked.includes(id) ? picked.filter((other) => other !== id) : [...picked, id]);
  return (
    <OwnItems>
      {(items) => (
        <PickGrid items={items.slice(0, 6)} gap={8} rowGap={12}>
          {(item, size) => (
            <SelectionItem
              item={item}
              isSelected={picked.includes(item.thirdPartyId)}
              overlayType={KINDS[items.indexOf(item) % 3]}
              showTitle
              style={size}
              onPress={() => toggle(item.thirdPartyId)}
            />
          )}
        </PickGrid>
      )}
    </OwnItems>
  );
}

export const today: Samples = { 'PickGrid, SelectionItem': Picks };
