/** How text from outside looks, in a phone's web view and in the browser alike. */
export const htmlStyle = `
.html-text { font: 16px/1.6 -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif; color: #000E18; overflow-wrap: anywhere }
.html-text p, .html-text h1, .html-text h2, .html-text h3, .html-text h4, .html-text h5, .html-text h6 { margin: 0 0 4px; font-size: inherit }
.html-text ul, .html-text ol { margin: 0; padding-left: 24px }
.html-text img { max-width: 100%; height: auto; vertical-align: middle }
.html-text table { max-width: 100%; border-collapse: collapse }
.html-text td, .html-text th { padding: 2px 8px; border: 1px solid #CCCFD1 }
.html-text .katex-display { margin: 8px 0; overflow-x: auto; overflow-y: hidden }`;
