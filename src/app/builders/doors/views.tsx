/*
 * Draws live samples of the platform's views, keyed by the names of the modules they show. Samples
 * that react to an event take a text and its setter from `useAnswer` and render that text below
 * the view, so a callback becomes visible on the page. `page` supplies the labelled, coloured
 * boxes that fill the pagers, the row and the watched area. The dialog and walkthrough samples
 * render a button instead, and the result appears through `dialogs` or `walkthrough`.
 */
import { useEffect, useRef, useState } from 'react';
import { Modal, StyleSheet, Text, View } from 'react-native';
import { Blur } from '@/platform/Blur';
import { CachedImage } from '@/platform/CachedImage';
import { CardPager } from '@/platform/CardPager';
import { Confetti } from '@/platform/Confetti';
import { dialogs } from '@/platform/dialogs';
import { Gradient } from '@/platform/Gradient';
import { InView } from '@/platform/InView';
import { KeepFocus } from '@/platform/KeepFocus';
import { Pager, type PagerControls } from '@/platform/Pager';
import { sideKeys } from '@/platform/sideKeys';
import { SnapRow } from '@/platform/SnapRow';
import { TextEntry } from '@/platform/TextEntry';
import { Video } from '@/platform/Video';
import { walkthrough } from '@/platform/walkthrough';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { Button } from '@/ui/kit/Button';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

/**
 * Built from the address of the page when the module loads, so this module needs a browser's
 * `location`.
 */
const POSTER = { uri: `${location.origin}/pictures/poster/movies/502044.png` };
const CLIP = `${location.origin}/clips/movies-502044.mp4`;

/** Returns a `Text` to render below a view, and a function that sets its content. */
function useAnswer() {
  const { TextStyles } = useTheme().Theme;
  // `tell` is the plain state setter: it keeps its identity between renders, and each message
  // replaces the one before.
  const [text, tell] = useState('');
  return { answer: <Text style={TextStyles.small}>{text}</Text>, tell };
}

/**
 * Needs a key because `Pages` passes these elements in an array. Names within one array must
 * therefore differ.
 */
const page = (name: string, backgroundColor: string) => (
  <View key={name} style={[styles.page, { backgroundColor }]}>
    <Text style={styles.label}>{name}</Text>
  </View>
);

function Pictures() {
  const { answer, tell } = useAnswer();
  // `half` covers the lower 60 of the 120 points of height, so the sharp and the blurred poster
  // can be compared.
  return (
    <>
      <View style={styles.picture}>
        <CachedImage source={POSTER} alt="Poster" onLoadEnd={() => tell('CachedImage has loaded')} />
        <Blur blurAmount={20} blurType="dark" style={styles.half} />
      </View>
      {answer}
    </>
  );
}

function Clip() {
  // A duration of 12.4 is reported as 12 s. `onError` hands its value directly to `tell`, so a
  // failure appears in the same place as the duration.
  const { answer, tell } = useAnswer();
  return (
    <>
      <Video
        source={CLIP}
        muted
        loop
        style={styles.clip}
        onLoad={({ duration }) => tell(`Video lasts ${Math.round(duration)} s`)}
        onError={tell}
      />
      {answer}
    </>
  );
}

function Pages() {
  // `CardPager` is controlled: `onIndex` stores the new card here, and it returns as `index`.
  // `onRest` merely reports.
  const [card, setCard] = useState(0);
  const { answer, tell } = useAnswer();
  const pager = useRef<PagerControls>(null);
  // The function that `listen` returns serves as the effect's cleanup, so the listener goes when
  // the sample unmounts. The empty dependency list keeps one listener throughout. It reads
  // `pager.current` at each key press and does nothing while there is no pager.
  useEffect(() => sideKeys.listen((by) => (by > 0 ? pager.current?.next() : pager.current?.previous())), []);
  // Cards are placed absolutely, one below the other: index 0 at 0 and index 1 at 90. That step
  // has to match `height={90}` and the height in `styles.card`.
  return (
    <>
      <Pager
        ref={pager}
        style={styles.pager}
        pages={[page('Left', '#007AFF'), page('Right', '#4A107F')]}
        onIndex={(index) => tell(`Pager shows page ${index + 1}`)}
      />
      <View style={styles.pager}>
        <CardPager
          count={2}
          index={card}
          height={90}
          onIndex={setCard}
          onRest={(index) => tell(`CardPager rests on ${index + 1}`)}
        >
          {['Upper', 'Lower'].map((name, index) => (
            <View key={name} style={[styles.card, { top: index * 90 }]}>
              {page(name, index ? '#4A107F' : '#007AFF')}
            </View>
          ))}
        </CardPager>
      </View>
      {answer}
    </>
  );
}

function Writing() {
  const { Colors, TextStyles } = useTheme().Theme;
  const { answer, tell } = useAnswer();
  const [text, setText] = useState('');
  // `onChangeText` feeds the box its own value, without which typing wouldn't last. `onEdit` and
  // the button both write to `answer`, so a press replaces the edit shown there while the typed
  // text stays.
  return (
    <>
      <TextEntry
        aria-label="Write"
        value={text}
        placeholder="Write here"
        placeholderTextColor={Colors.BLACK_70}
        style={[TextStyles.h5, styles.entry, { borderColor: Colors['8E8E93'] }]}
        onChangeText={setText}
        onEdit={(edit, caret) => tell(`${JSON.stringify(edit)} at ${caret}`)}
      />
      <KeepFocus>
        <Button text="Leaves the focus in the box" onPress={() => tell('pressed')} />
      </KeepFocus>
      {answer}
    </>
  );
}

function Burst() {
  const { Colors } = useTheme().Theme;
  const { answer, tell } = useAnswer();
  const [bursts, setBursts] = useState(false);
  // Serves both the end of the animation and a request to close the modal. Without the reset
  // `bursts` would stay `true`, and the next press of the button would change nothing.
  const end = () => {
    setBursts(false);
    tell('Confetti has fallen');
  };
  return (
    <>
      <Button text="Celebrate" onPress={() => setBursts(true)} />
      {bursts && (
        <Modal transparent onRequestClose={end}>
          <Confetti colors={Colors.CONFETTI_COLORS} onEnd={end} />
        </Modal>
      )}
      {answer}
    </>
  );
}

function Watched() {
  const { answer, tell } = useAnswer();
  return (
    <>
      <InView style={styles.pager} onSeen={() => tell('InView was seen')}>
        {page('An advert', '#4A107F')}
      </InView>
      {answer}
    </>
  );
}

/**
 * The step and the `WalkthroughAnchor` in `views` share the id `builders`. Change both together,
 * or the step has no matching anchor.
 */
const tour = () =>
  walkthrough.start([
    {
      id: 'builders',
      content: <Text style={styles.label}>This is the way.</Text>,
      tooltip: { contentStyle: styles.tip },
    },
  ]);

/**
 * The keys are read by the test of this folder as well: it joins them and splits them at commas,
 * so `CachedImage, Blur` counts as two names. Keep the exact module names in them.
 */
export const views: Samples = {
  'CachedImage, Blur': Pictures,
  Gradient: () => <Gradient colors={['#FF8E1B', '#FB6761']} style={styles.pager} />,
  Video: Clip,
  'Pager, sideKeys, CardPager': Pages,
  'TextEntry, KeepFocus': Writing,
  Confetti: Burst,
  InView: Watched,
  // The step is the width of a `part` plus its right margin: 200 + 8 = 208. The third box thus
  // starts at 416, and a change to one number without the other would make the row stop between
  // boxes.
  SnapRow: () => (
    <SnapRow step={208}>
      {['One', 'Two', 'Three', 'Four'].map((name) => (
        <View key={name} style={styles.part}>
          {page(name, '#4A107F')}
        </View>
      ))}
    </SnapRow>
  ),
  DialogHost: () => <Button text="Ask something" onPress={() => dialogs.alert('Leave the list?', 'It stays saved.')} />,
  'WalkthroughAnchor, WalkthroughHost, walkthrough': () => (
    <WalkthroughAnchor id="builders">
      <Button text="Lead me" onPress={tour} />
    </WalkthroughAnchor>
  ),
};

/**
 * `page` has `flex: 1` and no size of its own, so `pager`, `card` and `part` each set a height of
 * 90 for it.
 */
const styles = StyleSheet.create({
  picture: { width: 80, height: 120 },
  half: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 60 },
  clip: { width: 240, height: 135 },
  pager: { height: 90 },
  card: { position: 'absolute', left: 0, right: 0, height: 90 },
  part: { width: 200, height: 90, marginRight: 8 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { color: 'white', fontFamily: 'Inter', fontWeight: '600' },
  entry: { minHeight: 44, borderWidth: 1, borderRadius: 8, paddingHorizontal: 12 },
  tip: { backgroundColor: '#0062CC', padding: 12 },
});
