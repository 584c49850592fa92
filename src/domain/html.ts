const characters: Record<string, string> = { lt: '<', gt: '>', nbsp: ' ', amp: '&', quot: '"' };

/** Decodes the server's escaped HTML and has its pictures fit the view's width. */
export const escape2Html = (html?: string | null) =>
  (html ?? '')
    .replace(/&(lt|gt|nbsp|amp|quot);/gi, (_, name: string) => characters[name.toLowerCase()]!)
    .replaceAll('<img', '<img style="max-width:100%;height:auto"');

/** The `src` of every picture, in order. */
export const fetchImageUrlsFromHtml = (html?: string | null): string[] =>
  [...(html ?? '').matchAll(/<img.*?(?:>|$)/gim)].flatMap(([tag]) => {
    const address = /src=["']?([^"']*)/i.exec(tag)?.[1]?.replace('>', '');
    return address ? [address] : [];
  });
