import type { ReactNode } from 'react';
import { Component, useDeferredValue } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { TouchShield } from '#design_system/navigators/touch_shield.tsx';
import type { FadeName, MotionName, TransitionType } from '#design_system/navigators/transition_motions.ts';
import { describeFade, describeMotion } from '#design_system/navigators/transition_motions.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import type { RunningMotion } from '#device/screen/view_motion.ts';
import { viewMotion } from '#device/screen/view_motion.ts';

interface Page {
  readonly el: ReactNode;
  readonly id: string;
}

interface Layer extends Page {
  readonly motion?: MotionName;
  readonly fade?: FadeName;
}

/** The layers of a transition, the lowest first. */
export function describeTransition(type: TransitionType, incoming: Page, outgoing: Page): readonly Layer[] {
  const veil = { el: <View style={styles.veil} />, id: 'fade' };
  switch (type) {
    case 'slide-in':
      return [
        { ...outgoing, motion: 'push-left' },
        { ...veil, fade: 'fade-out' },
        { ...incoming, motion: 'from-right' },
      ];
    case 'slide-out':
      return [
        { ...incoming, motion: 'pull-right' },
        { ...veil, fade: 'fade-in' },
        { ...outgoing, motion: 'to-right' },
      ];
    case 'slide-up':
      return [
        { ...outgoing, motion: 'none' },
        { ...incoming, motion: 'from-bottom' },
      ];
    case 'slide-down':
      return [
        { ...incoming, motion: 'none' },
        { ...outgoing, motion: 'to-bottom' },
      ];
    case 'none':
      return [{ ...incoming, motion: 'none' }];
  }
}

const TIMING = { durationMs: 350, easing: Easing.out(Easing.poly(5)) };

export interface TransitionProps {
  /** Identifies the page shown: another one starts a transition. */
  readonly id: string;
  readonly type: TransitionType;
  readonly children: ReactNode;
}

interface TransitionState {
  readonly shown: Page;
  readonly leaving?: { readonly page: Page; readonly type: TransitionType } | undefined;
}

class Transition extends Component<TransitionProps, TransitionState> {
  static getDerivedStateFromProps(
    { id, type, children }: TransitionProps,
    { shown, leaving }: TransitionState,
  ): TransitionState {
    const page = { el: children, id };
    if (id === shown.id) return { shown: page, leaving };
    // A change in the middle of a transition ends it, and the newest page is there at once.
    return { shown: page, leaving: leaving ? undefined : { page: shown, type } };
  }

  override state: TransitionState = { shown: { el: this.props.children, id: this.props.id } };

  private readonly views = new Map<string, View>();
  private running: RunningMotion | undefined;

  override componentDidUpdate(_: TransitionProps, { leaving }: TransitionState) {
    if (leaving === this.state.leaving) return;
    this.running?.stop();
    this.running = this.state.leaving && this.start();
  }

  override componentWillUnmount() {
    this.running?.stop();
  }

  private start(): RunningMotion {
    const motions = this.layers().flatMap(({ id, motion = 'none', fade = 'none' }) => {
      const view = this.views.get(id);
      if (!view || (motion === 'none' && fade === 'none')) return [];
      const [moveFrom, moveTo] = describeMotion(motion);
      const [fadeFrom, fadeTo] = describeFade(fade);
      return [{ view, from: { ...moveFrom, ...fadeFrom }, to: { ...moveTo, ...fadeTo } }];
    });
    return viewMotion.current.move(motions, TIMING, () => this.setState({ leaving: undefined }));
  }

  private layers(): readonly Layer[] {
    const { shown, leaving } = this.state;
    return leaving ? describeTransition(leaving.type, shown, leaving.page) : describeTransition('none', shown, shown);
  }

  override render() {
    return (
      // Pages that stand beside the screen must not make it scroll.
      <View style={[flexOne, clippedStyle]}>
        {this.layers().map(({ id, el }) => (
          // Keyed by page: the one that leaves stays the same mounted instance until it is gone.
          <View
            key={id}
            style={StyleSheet.absoluteFill}
            ref={(view) => {
              if (view) this.views.set(id, view);
              else this.views.delete(id);
            }}
          >
            {el}
            {id === this.state.leaving?.page.id && <TouchShield />}
          </View>
        ))}
      </View>
    );
  }
}

/**
 * The next page is built in short tasks of its own, and slides in when it is whole: built within the tap's task, it would
 * hold a cheap phone for several pictures. Until then the page that is going to leave takes no touches.
 */
function UnhurriedTransition(wanted: TransitionProps) {
  const built = useDeferredValue(wanted);
  const isBuilding = built.id !== wanted.id;
  return (
    <>
      <Transition {...(isBuilding ? built : wanted)} />
      {isBuilding && <TouchShield />}
    </>
  );
}

const makeSample = (text: string) => (
  <GlobalTextComponent key={text} fontSize="xl">
    {`Page ${text}`}
  </GlobalTextComponent>
);

export const GlobalTransitionComponent = makeDumbComponent<TransitionProps>({
  name: 'GlobalTransition',
  component: UnhurriedTransition,
  mocks: { id: ['a', 'b'], type: ['slide-in', 'slide-out'], children: ['a', 'b'].map(makeSample) },
});

const styles = StyleSheet.create({
  veil: { flex: 1, backgroundColor: 'black' },
});
