import type { Page } from '@playwright/test';

/** The running app isn't told what has changed. */
export const loseNews = (page: Page) =>
  page.routeWebSocket(/wsMessage/, (socket) => {
    const server = socket.connectToServer();
    server.onMessage((message) => {
      if (!String(message).includes('clientrefreshRest')) socket.send(message);
    });
  });
