import { useEffect, useState } from 'react';
import { PanResponder } from 'react-native';

/** Less is a finger that trembles. */
const FROM = 50;

/** Lets a card be dragged up and away. Gives its offset and the handlers of the part that is held. */
export function useDragUp(onAway: () => void) {
  const [offset, setOffset] = useState(0);
  const [{ newest, responder }] = useState(() => {
    const holder = { onAway };
    const created = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderMove: (_, { dy }) => setOffset(dy < -FROM ? dy : 0),
      onPanResponderRelease: (_, { dy }) => {
        setOffset(0);
        if (dy < -FROM) holder.onAway();
      },
      onPanResponderTerminate: () => setOffset(0),
    });
    return { newest: holder, responder: created };
  });
  useEffect(() => void (newest.onAway = onAway));
  return { offset, handlers: responder.panHandlers };
}
