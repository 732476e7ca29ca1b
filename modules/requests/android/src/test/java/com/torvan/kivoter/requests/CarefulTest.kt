package com.torvan.kivoter.requests

import java.io.IOException
import java.net.InetAddress
import java.net.ServerSocket
import java.net.Socket
import java.net.SocketException
import java.util.Collections
import java.util.concurrent.TimeUnit
import java.util.concurrent.atomic.AtomicInteger
import kotlin.concurrent.thread
import okhttp3.Dns
import okhttp3.OkHttpClient
import okhttp3.Protocol
import okhttp3.Request
import okhttp3.RequestBody.Companion.toRequestBody
import okhttp3.internal.concurrent.TaskRunner
import okhttp3.internal.http2.Header
import okhttp3.internal.http2.Http2Connection
import okhttp3.internal.http2.Http2Stream
import org.junit.After
import org.junit.Assert.assertEquals
import org.junit.Assert.assertThrows
import org.junit.Test

private val V4: InetAddress = InetAddress.getByName("127.0.0.1")
private val V6: InetAddress = InetAddress.getByName("::1")

/** From now on nobody else gets through, as where an address answers nobody. */
private fun fill(door: ServerSocket) {
  while (runCatching { Socket().connect(door.localSocketAddress, 300) }.isSuccess) Unit
}

/** Takes each request, and does with the line what its path says. With a small door it lets nobody in for a while. */
private class Service(isSlow: Boolean = false) {
  private val door = ServerSocket(0, if (isSlow) 1 else 50, V4)
  val port = door.localPort
  val arrived: MutableList<String> = Collections.synchronizedList(mutableListOf())
  val lines = AtomicInteger()

  init {
    if (isSlow) fill(door)
    thread(isDaemon = true) {
      if (isSlow) Thread.sleep(4500)
      try {
        while (true) door.accept().let { line -> thread(isDaemon = true) { line.use(::serve) } }.also { lines.incrementAndGet() }
      } catch (_: SocketException) {
        // Closed.
      }
    }
  }

  private fun serve(line: Socket) {
    // As common web servers do.
    line.soTimeout = 5000
    val reader = line.getInputStream().bufferedReader(Charsets.ISO_8859_1)
    try {
      while (true) {
        val (method, path) = (reader.readLine() ?: return).split(" ")
        val head = generateSequence { reader.readLine() }.takeWhile(String::isNotEmpty).map(String::lowercase).toList()
        val length = head.firstOrNull { it.startsWith("content-length:") }?.substringAfter(":")?.trim()?.toInt() ?: 0
        val body = String(CharArray(length) { reader.read().toChar() })
        arrived += "$method $path $body".trim()
        if (path == "/breaks" || (path == "/breaks-once" && arrived.size < 2)) return
        val status = if (path == "/moved") "307 Moved\r\nLocation: /new" else "200 OK"
        line.getOutputStream().write("HTTP/1.1 $status\r\nContent-Length: 2\r\n\r\nok".toByteArray())
      }
    } catch (_: IOException) {
      // Idle for too long.
    }
  }

  fun close() = door.close()
}

/** Its requests share a line, on which nobody gets an answer any more once it has gone dead. */
private class SharedLines : Http2Connection.Listener() {
  private val door = ServerSocket(0, 50, V4)
  val port = door.localPort
  private val dead: MutableSet<Http2Connection> = Collections.synchronizedSet(mutableSetOf())
  private val lines: MutableList<Http2Connection> = Collections.synchronizedList(mutableListOf())

  init {
    thread(isDaemon = true) {
      try {
        while (true) {
          lines += Http2Connection.Builder(false, TaskRunner.INSTANCE).socket(door.accept()).listener(this).build().apply { start() }
        }
      } catch (_: SocketException) {
        // Closed.
      }
    }
  }

  override fun onStream(stream: Http2Stream) {
    if (stream.connection !in dead) stream.writeHeaders(listOf(Header(":status", "200")), outFinished = true, flushHeaders = true)
  }

  fun goDead() = dead.addAll(lines)

  fun close() = door.close()
}

class CarefulTest {
  private val service = Service()
  private var addresses = listOf(V4)
  private val names = object : Dns {
    override fun lookup(hostname: String) = addresses
  }

  /** As React Native makes it. After ten seconds the app itself gives up. */
  private val client = OkHttpClient.Builder()
    .readTimeout(0, TimeUnit.SECONDS)
    .callTimeout(10, TimeUnit.SECONDS)
    .careful(names)
    .build()

  private val impatient = client.newBuilder().callTimeout(2, TimeUnit.SECONDS).build()

  private fun ask(
    path: String,
    method: String = "GET",
    body: String? = null,
    port: Int = service.port,
    by: OkHttpClient = client,
    scheme: String = "http",
  ): Int {
    val address = "$scheme://service.test:$port$path"
    return by.newCall(Request.Builder().url(address).method(method, body?.toRequestBody()).build()).execute().use { it.code }
  }

  @After
  fun close() = service.close()

  @Test
  fun `what changes something goes out once, whenever the line breaks`() {
    for ((method, body) in listOf("POST" to "pass=30", "PUT" to "x", "DELETE" to null)) {
      for (isWarm in listOf(false, true)) {
        for (hosts in listOf(listOf(V4), listOf(V4, V4))) {
          addresses = hosts
          client.connectionPool.evictAll()
          if (isWarm) ask("/")
          service.arrived.clear()
          assertThrows(IOException::class.java) { ask("/breaks", method, body) }
          assertEquals(listOf("$method /breaks ${body ?: ""}".trim()), service.arrived)
        }
      }
    }
  }

  @Test
  fun `a question is asked again, and a change follows the service to its new place`() {
    assertEquals(200, ask("/breaks-once"))
    assertEquals(listOf("GET /breaks-once", "GET /breaks-once"), service.arrived)
    assertEquals(200, ask("/moved", "POST", "pass=30"))
    assertEquals(listOf("POST /moved pass=30", "POST /new pass=30"), service.arrived.drop(2))
  }

  @Test
  fun `questions share a line, and a change is not lost on one that the service has closed`() {
    ask("/")
    Thread.sleep(4500)
    ask("/")
    assertEquals(1, service.lines.get())
    Thread.sleep(5500)
    assertEquals(200, ask("/", "POST", "pass=30"))
  }

  @Test
  fun `an address that does not answer leaves time for the next one, and may be late itself`() {
    addresses = listOf(V6, V6, V6, V4)
    ServerSocket(service.port, 1, V6).use {
      fill(it)
      assertEquals(200, ask("/", "POST", "pass=30"))
      // The next line does not wait for it again.
      assertEquals(200, ask("/", "POST", "pass=30", by = impatient))
    }
    addresses = listOf(V4)
    val slow = Service(isSlow = true)
    assertEquals(200, ask("/", "POST", "pass=30", slow.port))
    slow.close()
  }

  @Test
  fun `after a request that was given up the next one takes another address, and another line`() {
    addresses = listOf(V6, V4)
    ServerSocket(0, 50, V6).use { mute ->
      ServerSocket(mute.localPort, 50, V4).use { other ->
        repeat(2) { assertThrows(IOException::class.java) { ask("/", port = mute.localPort, by = impatient, scheme = "https") } }
        other.soTimeout = 100
        other.accept().close()
      }
    }
    addresses = listOf(V4)
    val shared = SharedLines()
    val sharing = impatient.newBuilder().protocols(listOf(Protocol.H2_PRIOR_KNOWLEDGE)).build()
    assertEquals(200, ask("/", port = shared.port, by = sharing))
    shared.goDead()
    assertThrows(IOException::class.java) { ask("/", port = shared.port, by = sharing) }
    assertEquals(200, ask("/", port = shared.port, by = sharing))
    shared.close()
  }
}
