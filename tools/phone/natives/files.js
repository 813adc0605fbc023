// The file system. `phone.files` holds the addresses of the files that the app has written.
(function files({ phone, SharedObject }) {
  const written = (phone.files = new Set());
  const folders = new Set();
  const folderOf = (uri) => uri.slice(0, uri.lastIndexOf('/'));

  class Entry extends SharedObject {
    constructor(uri) {
      super();
      this.uri = uri;
    }
    validatePath() {}
  }

  class FileSystemFile extends Entry {
    get exists() {
      return written.has(this.uri);
    }
    size = 1000;
    modificationTime = Date.now();
    async copy({ uri }) {
      if (!folders.has(folderOf(uri))) throw new Error(`No folder for ${uri}`);
      written.add(uri);
    }
    rename(name) {
      this.delete();
      written.add((this.uri = `${folderOf(this.uri)}/${name}`));
    }
    delete() {
      if (!written.delete(this.uri)) throw new Error(`No file ${this.uri}`);
    }
  }

  class FileSystemDirectory extends Entry {
    get exists() {
      return folders.has(this.uri) || this.listAsRecords().length > 0;
    }
    listAsRecords() {
      const own = this.uri.replace(/\/$/, '');
      return [...written].filter((uri) => folderOf(uri) === own).map((uri) => ({ isDirectory: false, uri }));
    }
    create() {
      folders.add(this.uri);
    }
    delete() {
      if (!this.exists) throw new Error(`No folder ${this.uri}`);
      folders.delete(this.uri);
      for (const { uri } of this.listAsRecords()) written.delete(uri);
    }
  }

  const places = { documentDirectory: 'file:///files/', cacheDirectory: 'file:///cache/' };
  return { expo: { FileSystem: { ...places, FileSystemFile, FileSystemDirectory } } };
});
