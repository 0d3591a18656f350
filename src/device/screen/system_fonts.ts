import { StyleSheet } from 'react-native';
import './system_fonts.css';

/**
 * Gives the page Android's system font. On a phone "sans-serif" is that font; in a browser it is whatever the computer
 * has, and can't be redefined by a font face. But the toolkit writes each style value once, as the rule of a class, so
 * the rules of the font families are completed here: with the font for "sans-serif", and for all of them with what to
 * use for a script that the font lacks.
 */
const systemFamilies = ['sans-serif', 'sans-serif-thin', 'sans-serif-light', 'sans-serif-medium'];
const toolkitSheetId = 'react-native-stylesheet';

/** A built toolkit writes the rules of a style when it first resolves it for the page; no phone has this function. */
const toolkit: typeof StyleSheet & { readonly resolve?: (style: object) => unknown } = StyleSheet;

function completeFamilies(): void {
  const styles = StyleSheet.create(
    Object.fromEntries(systemFamilies.map((fontFamily) => [fontFamily, { fontFamily }])),
  );
  for (const style of Object.values(styles)) toolkit.resolve?.(style);
  const element = document.getElementById(toolkitSheetId);
  if (!(element instanceof HTMLStyleElement)) return;
  for (const rule of element.sheet?.cssRules ?? []) {
    if (!(rule instanceof CSSStyleRule) || !systemFamilies.includes(rule.style.fontFamily)) continue;
    const family = rule.style.fontFamily === 'sans-serif' ? 'Roboto' : rule.style.fontFamily;
    rule.style.fontFamily = `${family}, Roboto, sans-serif`;
  }
}

if (typeof document !== 'undefined') completeFamilies();
