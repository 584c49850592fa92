import { escapeText, type HtmlFormula } from '@/domain/text/html';

export interface FormulaEngine {
  /** What a page needs to show this markup, fonts included; without markup: any. */
  style: (markup?: string) => string;
  /** A formula as markup; it never holds anything of the text but letters and signs. */
  markup: (formula: HtmlFormula) => string;
}

let loading: Promise<FormulaEngine> | undefined;

async function load(): Promise<FormulaEngine> {
  const [{ default: katex }, { rules, fonts }] = await Promise.all([import('katex'), import('./formulaStyle.json')]);
  const settings = { output: 'html', throwOnError: false, errorColor: 'inherit', strict: false, trust: false } as const;
  return {
    style: (markup) =>
      fonts
        .filter(({ users }) => markup === undefined || new RegExp(users).test(markup))
        .map(({ face }) => face)
        .join('') + rules,
    markup({ formula, isBlock }) {
      try {
        return katex.renderToString(formula, { ...settings, displayMode: isBlock });
      } catch {
        // Nested too deeply for it; the screen around such a question must not go with it.
        return escapeText(formula);
      }
    },
  };
}

/** The formula engine is large, so it comes with the first formula. A failed load can be tried again. */
export function loadFormulas() {
  loading ??= load();
  loading.catch(() => (loading = undefined));
  return loading;
}
